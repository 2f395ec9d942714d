/*
 * Builds screens from small XML texts and checks the objects, bound fields and placements that
 * come out, or the faults that are reported. TemplateFiles holds the theme and the blocks; Create
 * compiles a text and returns its root object, while FaultsOf returns the messages instead. Names
 * in "bind" are filled into public fields of the class named by "is", so the tests read the
 * results from a TestPanel or TestButton. The later tests cover variants, placement, the
 * precedence of styles, and colours that follow the theme.
 */
namespace Wendrel.Tests;

public class CompilerTests
{
    /// <summary>
    /// The attributes of Block are its parameters with their defaults, inserted by "$". "#face"
    /// points to the element with that id, and Slot marks where the content written inside a use of
    /// the block goes.
    /// </summary>
    private const string ButtonBlock = """
        <Block caption="" sign="">
          <Button is="TestButton" size="100%,144" target="#face">
            <Image id="face" bind="$sign"/>
            <Text bind="label"/>
            <Slot/>
          </Button>
        </Block>
        """;

    [Fact]
    public void Names_bind_to_the_nearest_class_as_seen_where_they_are_written()
    {
        TestPanel panel = new TemplateFiles().Add("blocks/test-button", ButtonBlock).Create("""
            <Screen is="TestPanel" reach="2.5">
              <Text bind="title group"/>
              <TestButton bind="button">
                <Text bind="inner"/>
                <Add is="TestMark" bind="mark" align="top-left"/>
              </TestButton>
              <Box bind="rows[]" is="TestRow" number="1"><Text bind="name"/></Box>
              <Box bind="rows[]" is="TestRow" number="2"><Text bind="name"/></Box>
            </Screen>
            """).Get<TestPanel>()!;

        // Two names in one "bind" fill two fields from the same element, and the object is called
        // after the first.
        Assert.Equal("title", panel.title.Object.Name);
        Assert.Same(panel.title.Object, panel.group!.Object);
        Assert.Equal(2.5f, panel.reach);
        // The text stands inside TestButton, but it is written in the screen, so it binds to the
        // panel. The label inside the block binds to the button.
        Assert.NotSame(panel.inner, panel.button!.label);
        Assert.Same(panel.button.Object, panel.inner!.Object.Parent);
        Assert.Equal("face", panel.button.target!.Object.Name);
        // Add makes no object of its own: its component sits on the element around it.
        Assert.Same(panel.button.Object, panel.mark!.Object);
        Assert.Equal(Align.TopLeft, panel.mark.align);
        // "[]" appends to a list in document order. Both rows use the name "name" without a clash,
        // since each binds to its own TestRow.
        Assert.Equal([1, 2], panel.rows.Select(r => r.number));
        Assert.Equal(2, panel.rows.Select(r => r.name).Distinct().Count());
    }

    [Fact]
    public void Templates_inside_are_bound_and_built_on_demand()
    {
        TestPanel panel = new TemplateFiles().Create("""
            <Screen is="TestPanel">
              <Text bind="title"/>
              <Column><Template bind="cells[]"><Button is="TestButton"><Text bind="label"/></Button></Template></Column>
            </Screen>
            """).Get<TestPanel>()!;

        // The template is built anew by each Create, below the parent given, and "label" binds to
        // the button of that copy.
        TestButton first = panel.cells[0].Create<TestButton>(panel.Object), second = panel.cells[0].Create<TestButton>(panel.Object);
        Assert.NotSame(first.label, second.label);
        Assert.Same(first.Object, first.label.Object.Parent);
    }

    [Fact]
    public void A_variant_becomes_one_template_for_each_case()
    {
        TestPanel panel = new TemplateFiles().Create("""
            <Screen is="TestPanel">
              <Text bind="title"/>
              <Variant by="orientation shape" is="TestPanel" reach="1" reach.landscape="2" reach.landscape.square="3">
                <Text bind="title" when="portrait"/>
                <Text bind="title" when="landscape"/>
              </Variant>
            </Screen>
            """).Get<TestPanel>()!;

        // Two conditions with two values each give four cases. Landscape and square takes 3,
        // because the value naming both conditions beats the one naming landscape; portrait has no
        // value of its own and falls back to 1. Each case keeps one of the two titles, so the
        // field is not filled twice.
        Assert.Equal(
            ["Landscape, Wide 2", "Landscape, Square 3", "Portrait, Wide 1", "Portrait, Square 1"],
            panel.layoutTemplates.Select(t => $"{t.Case} {t.Create<TestPanel>(panel.Object).reach}"));
    }

    // The place of an element by "at", "pos" and "size" in a parent of 1000 x 500: x, y (from the lower left), width, height.
    [Theory]
    [InlineData("size='100,50'", 450, 225, 100, 50)]
    [InlineData("at='top-left' size='100,50' pos='10,-20'", 10, 430, 100, 50)]
    [InlineData("at='25%,50%' size='50%,100%'", 125, 0, 500, 500)]
    [InlineData("at='bottom' size='100%-40,180'", 20, 0, 960, 180)]
    [InlineData("at='right' size='50%,100%-100'", 500, 50, 500, 400)]
    public void Elements_are_placed_by_points_and_shares(string place, float x, float y, float width, float height)
    {
        // The share in "at" applies to the parent and to the element itself: 25% of 1000 less 25%
        // of the width of 500 gives x = 125. At "top-left", y is 500 - 50 - 20 = 430. "100%-40" is
        // 960 wide, which centred leaves 20 on either side.
        SceneObject screen =
            new TemplateFiles().Create($"<Box size='1000,500'><Box id='it' {place.Replace('\'', '"')}/></Box>".Replace('\'', '"'));
        RectTransform it = screen.Find("it")!.Rect;
        // Both corners are taken to world space before subtracting, so it does not matter where
        // the screen itself lies.
        Vector2 corner = Vector2.Transform(it.Area.Min, it.World) - Vector2.Transform(screen.Rect.Area.Min, screen.Rect.World);
        Assert.Equal(new Rect(x, y, width, height), new Rect(corner.X, corner.Y, it.Width, it.Height));
    }

    [Fact]
    public void Styles_blocks_and_uses_override_each_other_from_inside_out()
    {
        const string Theme = """
            <Theme unit.phone="2">
              <Style name="base" size="10,10" alpha="0.5"/>
              <Style name="wide" style="base" size="20,10"/>
            </Theme>
            """;
        TemplateFiles files = new TemplateFiles(Theme)
            .Add("blocks/thing", """<Block part="7"><Box style="wide" size.phone="30,$part" turn="90"/></Block>""");

        // "wide" builds on "base" and replaces its size, so 20,10 wins over 10,10.
        Assert.Equal(new Vector2(20, 10), files.Create("<Thing/>").Rect.Size);
        // On a phone the box's own size.phone beats its style, "$part" becomes 7, and the unit of
        // 2 doubles both: 30 x 2 and 7 x 2.
        Assert.Equal(new Vector2(60, 14), files.Create("<Thing/>", Conditions.Phone).Rect.Size);
        // Attributes at the place of use win over those inside the block and its styles. What the
        // use does not mention stays, such as the turn of 90.
        SceneObject own = files.Create("""<Thing size="5,5" part="1" alpha="0.25"/>""");
        Assert.Equal(new Vector2(5, 5), own.Rect.Size);
        Assert.Equal(0.25f, own.Get<CanvasGroup>()!.Alpha);
        Assert.Equal(90, own.Rect.LocalAngles.Z);
    }

    [Fact]
    public void Theme_colours_follow_the_mode_unless_code_chose_another()
    {
        TemplateFiles files = new("""<Theme><Color name="ink" value="#000" dark="#FFF"/></Theme>""");
        TestPanel panel = files.Create("""
            <Screen is="TestPanel" tone="ink"><Text bind="title" color="ink"/><Image color="ink"/></Screen>
            """).Get<TestPanel>()!;
        Image image = panel.Object.Below<Image>()!;
        // Setting the colour from code cuts its link to the theme, so the change to dark below
        // must leave it red.
        image.Color = new Color(1, 0, 0);

        Felt.Theme.Dark = true;

        Assert.Equal(Color.White, panel.title.Color);
        Assert.Equal(Color.White, panel.tone);
        Assert.Equal(new Color(1, 0, 0), image.Color);
        panel.Object.Destroy();
        Felt.Theme.Dark = false;
        // A destroyed panel no longer follows the theme and keeps the white it had last.
        Assert.Equal(Color.White, panel.tone);
    }

    [Theory]
    [InlineData("<Screen is='TestPanel'>\n<Text bind='titel'/></Screen>", "screens/test.xml:2: TestPanel has no public field 'titel'")]
    [InlineData("<Screen is='TestPanel'><Box bind='title'/></Screen>", "'title' of TestPanel is a Label, which this element has not")]
    [InlineData("<Screen is='TestPanel'><Text bind='title'/><Text bind='title'/></Screen>", "'title' of TestPanel is filled twice")]
    [InlineData("<Screen is='TestPane'/>", "there is no class 'TestPane', or several")]
    [InlineData("<Screen><Text bind='title'/></Screen>", "'title' binds to nothing: no 'is' around it")]
    [InlineData("<Screen><Tekst/></Screen>", "unknown element 'Tekst'")]
    [InlineData("<Screen><Text colour='#FFF'/></Screen>", "unknown attribute 'colour'")]
    [InlineData("<Screen><Text color='inc'/></Screen>", "'inc' is no Color")]
    [InlineData("<Screen><Text style='loud'/></Screen>", "unknown style 'loud'")]
    [InlineData("<Screen><Row><Box at='top'/></Row></Screen>", "'at' has no meaning in a Row, which places its children")]
    [InlineData("<Screen><Box size.portrait='1,1'/></Screen>", "'size.portrait' never holds here")]
    [InlineData("<Screen><Box size.tablet='1,1' size.tablet='2,2'/></Screen>", "'size.tablet' is a duplicate attribute name")]
    [InlineData("<Screen><Variant by='orientation'><Box size.tablet='1,1' size.portrait='2,2'/></Variant></Screen>",
        "two values of 'size' hold at once")]
    [InlineData("<Screen is='TestPanel' reach='far'/>", "'far' is no Single")]
    [InlineData("<Screen is='TestPanel'><Template bind='title'><Box/></Template></Screen>", "'title' of TestPanel is a Label")]
    [InlineData("<Screen><Box></Screen>", "does not match the end tag")]
    public void Faults_name_file_and_line(string xml, string fault) =>
        Assert.Contains(new TemplateFiles().FaultsOf(xml.Replace('\'', '"')),
            f => f.Contains(fault, StringComparison.Ordinal) && f.StartsWith("screens/test.xml:", StringComparison.Ordinal));
}
