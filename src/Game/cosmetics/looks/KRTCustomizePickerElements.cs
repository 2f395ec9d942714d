using KRT.Localization;

namespace KRT.UI;

/// <summary>One layout of the choice of looks.</summary>
public partial class KRTCustomizePickerElements : KRTMultiLayoutElementBase
{
    /// <summary>How the cells of one kind of look stand.</summary>
    public sealed class CustomizationLayoutParams
    {
        public KRTCustomizePickerController.CustomizationType Type;
        public LocString? tabNameLocKey;
        public Vector2 gridCellSize;
        public Vector2 gridCellSpacing;

        /// <summary>0 fills the width.</summary>
        public int columnCount;

        /// <summary>Each look fills a row, one cell for each of its pictures.</summary>
        public bool selectRow;

        /// <summary>How many such rows stand side by side.</summary>
        public int rowsAbreast = 1;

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
