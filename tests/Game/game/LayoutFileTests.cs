/*
 * Checks how layout XML becomes layouts with cards, places and weights, and how a value is
 * interpolated over the shape of the window. Each test builds its own reader or value, so no state
 * is shared. A reader is filled first; its layouts are then looked up by id.
 */
using KRT.Common;

namespace Wendrel.Tests;

public class LayoutFileTests
{
    [Fact]
    public void Layouts_are_read_with_their_places_and_weights()
    {
        var reader = new KRTLayoutsReader();
        reader.Read("""
            <layouts><group>
              <layout name="Old" id="5"/>
              <layout name="Bridge" id="5">
                <tableau cards="OO" x="1.5" y="-2" rotation="90" blockedBy="3,,x" CardsCount="4"/>
                <note/>
                <tableau cards="oo" x="left" y="0"/>
              </layout></group>
              <layout name="Tower" id="7" normalWeight="3"/>
            </layouts>
            """);
        KRTLayoutsReader.Layout bridge = reader.GetLayout(5)!, tower = reader.GetLayout(7)!;
        // "Old" and "Bridge" share id 5 and the later one wins, so three layouts in the text count
        // as two.
        Assert.Equal((2, "Bridge", 2), (reader.NumLayouts, bridge.name, bridge.cards.Count));
        KRTLayoutsReader.TableauCard open = bridge.cards[0], closed = bridge.cards[1];
        Assert.Equal((true, new Vector2(1.5f, -2), 90f, 4), (open.showingFront, open.position, open.rotation, open.stackCount));
        // "3,,x" has three parts but gives two entries: 3, and a single -1 for what is no number.
        Assert.Equal([3, -1], open.blockedByList);
        Assert.Equal((false, Vector2.Zero, 0f, 0), (closed.showingFront, closed.position, closed.rotation, closed.stackCount));

        Assert.Equal((1, 3), (bridge.weight, tower.weight));
        // An override of 0 counts as a weight, and the unknown id 99 is passed over. A negative
        // override brings back the weight from the file, here 3.
        reader.SetLayoutOverrideWeights(new Dictionary<int, int> { [5] = 0, [7] = 9, [99] = 1 });
        Assert.Equal((0, 9), (bridge.weight, tower.weight));
        tower.SetOverrideWeight(-1);
        Assert.Equal(3, tower.weight);
    }

    [Theory]
    [InlineData("<layout name='b' id='2' normalWeight='much'/>")]
    [InlineData("<layout id='2'/>")]
    [InlineData("<layout name='b' id='2'><tableau x='0' y='0'/></layout>")]
    [InlineData("<layout name='b' id='2'><tableau cards='OO' x='0' y='0' CardsCount='1.5'/></layout>")]
    public void A_damaged_layout_ends_the_reading_but_keeps_those_before_it(string damaged)
    {
        var reader = new KRTLayoutsReader();
        // The layout "c" stands behind the damaged one and is not reached, so only "a" is counted.
        Assert.Throws<FormatException>(() => reader.Read($"<l><layout name='a' id='1'/>{damaged}<layout name='c' id='3'/></l>"));
        Assert.Equal(1, reader.NumLayouts);
    }

    [Theory]
    [InlineData(1, 10)]
    [InlineData(1.555f, 15)]
    [InlineData(2, 20)]
    public void A_value_follows_the_shape_of_the_window(float shape, float expected)
    {
        // 1.555 lies halfway between 1.33 and 1.78 and gives 15. Shapes outside the entries take
        // the nearest one's value: 10 for 1 and 20 for 2.
        var value = new KRTAspectRatioLerpedValue { entries = [new(1.78f, 20), new(1.33f, 10)] };
        Assert.Equal(expected, value.GetValue(shape), 0.01f);
        Assert.Equal(expected, value.GetValue(new Rect(0, 0, 100, 100 * shape)), 0.01f);
    }
}
