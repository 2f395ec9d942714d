using KRT.Localization;

namespace KRT.UI;

/// <summary>One layout of the customization picker.</summary>
public partial class KRTCustomizePickerElements : KRTMultiLayoutElementBase
{
    /// <summary>The grid layout for one customization type.</summary>
    public sealed class CustomizationLayoutParams
    {
        public KRTCustomizePickerController.CustomizationType Type;
        public LocString? tabNameLocKey;
        public Vector2 gridCellSize;
        public Vector2 gridCellSpacing;

        /// <summary>The number of columns; 0 fills the width.</summary>
        public int columnCount;

        /// <summary>Each design fills a row, with one cell for each of its assets.</summary>
        public bool selectRow;

        /// <summary>How many such rows are placed side by side.</summary>
        public int rowsAbreast = 1;

        /// <summary>How much wider the gap between two designs side by side is than that between the cells of one.</summary>
        public float gapAbreast;

        public bool roundedItems;
        public bool cropImageForView;

        /// <summary>The icon of the cell that adds a photo.</summary>
        public Sprite? customAddGraphic;
    }

    public Label titleMain = null!;
    public KRTToggleGroup tabView = null!;

    [Unbound("Nothing stands in place of hidden tabs.")]
    public SceneObject? noTabView;

    public KRTButton darkModeButton = null!;

    [Unbound("Our tabs have no arrow.")]
    public RectTransform? darkModeTopArrow;

    public Toggle darkModeCheckBox = null!;
    public ScrollView scrollRect = null!;
    public KRTCustomizeSelector selector = null!;
    public Grid optionsLayout = null!;
    public Template optionTemplate = null!;
    public Template rowSpanningButtonTemplate = null!;
    public KRTTextButton cancelButton = null!;
    public CustomizationLayoutParams[] layoutConfigurations = [];
}
