/*
 * Tests how XML templates become scene objects: attributes, references between objects, widget
 * layout, outlets, nested templates and scenes. Most tests read a template from a string,
 * instantiate it and examine the result through TestPart, which TestParts registers under the name
 * "test-part". Templates that are used by name have to be in an open package first. Mistakes in a
 * template are logged instead of thrown, so tests of valid templates often end by checking that
 * the log is empty.
 */
using System.Numerics;

namespace Tests.Packages;

public sealed class TemplateTests : IDisposable
{
    readonly HeadlessGame game = new(new() { ContentFolder = "nowhere", Components = [new TestParts()] });
    readonly LogLines log = new();

    public void Dispose()
    {
        log.Dispose();
        game.Dispose();
    }

    [Fact]
    public void Attributes_set_the_values_of_components()
    {
        var made = Template.Read("""
            <test-part number="2.5" words="one, two" mood="very-good" direction="1 2 3" colour="#FF0000" at="1 0 2" turn="90" tag="Unit" layer="Toys">
              <object name="Head" scale="2" active="false" test-part.partner="." test-part.enabled="false"/>
            </test-part>
            """, "Prefabs/Toy").Instantiate();
        var part = made.Get<TestPart>()!;

        // The root has no name attribute and takes the last part of the template's path,
        // "Prefabs/Toy".
        Assert.Equal(("Toy", "Unit", Layers.GetOrCreate("Toys")), (made.Name, made.Tag, made.Layer));
        Assert.Equal((2.5f, Mood.VeryGood, new Vector3(1, 2, 3), Colour.FromRgb(0xFF0000)), (part.Number, part.Mood, part.Direction, part.Colour));
        Assert.Equal(["one", "two"], part.Words);
        Assert.Equal(new Vector3(1, 0, 2), made.Position);
        Assert.Equal(90, made.LocalAngles.Y, 0.01f);
        var head = made.Find("Head")!;
        Assert.False(head.IsActive);
        // A single number for the scale applies to all three axes.
        Assert.Equal(new Vector3(2), head.LocalScale);
        // The partner "." means the object itself. The prefix "test-part." also gave this plain
        // object the component.
        Assert.Same(head, head.Get<TestPart>()!.Partner);
        Assert.False(head.Get<TestPart>()!.Enabled);
        Assert.Empty(log);
    }

    [Fact]
    public void All_objects_exist_before_any_component_is_created()
    {
        // The last friend of all three parts is the object "Last", which is deepest in the tree.
        // The root is therefore checked for a reference to an object that comes later in the
        // template. The hook must be set before activation, as that is when it runs.
        TestPart.WhenCreated = part => Assert.Equal("Last", part.Friends[^1].Object.Name);
        var made = Template.Read("""
            <test-part friends="First, First/Last">
              <test-part name="First" friends="#Last"><test-part name="Last" friends="#First, #Last"/></test-part>
            </test-part>
            """, "T").Instantiate(active: false);
        Assert.False(made.Get<TestPart>()!.IsCreated);

        made.SetActive(true);
        // The hook is static and would otherwise run for parts that other tests create.
        TestPart.WhenCreated = null;
        Assert.All(made.GetAllInBranch<TestPart>(), part => Assert.True(part.IsCreated));
        Assert.Empty(log);
    }

    /// <summary>
    /// The expected edges are measured from the lower left corner of a parent of 100 by 100. With
    /// the anchor 'top-right', place counts inwards: right is 100 - 3 = 97, top is 100 - 4 = 96,
    /// and the size of 40 by 20 gives 57 and 76. Margins are in the order left, bottom, right, top,
    /// and with 'fill-x' they apply to the horizontal edges.
    /// </summary>
    [Theory]
    [InlineData("size='40 20'", 30, 40, 70, 60)]
    [InlineData("size='40 20' place='5 -10'", 35, 30, 75, 50)]
    [InlineData("anchor='bottom' place='0 7' size='40 20'", 30, 7, 70, 27)]
    [InlineData("anchor='top-right' place='3 4' size='40 20'", 57, 76, 97, 96)]
    [InlineData("anchor='fill' margins='1 2 3 4'", 1, 2, 97, 96)]
    [InlineData("anchor='fill-x top' place='0 6' size='0 20' margins='10'", 10, 74, 90, 94)]
    public void Anchors_determine_the_position_of_widgets(string attributes, float left, float bottom, float right, float top)
    {
        var area = Template.Read($"<object size='100'><object name='Child' {attributes} pivot='0 1'/></object>", "T").Instantiate()
            .Find("Child")!.RectTransform!;
        // Local positions count from the middle of the parent, so adding half its size moves the
        // origin to its lower left corner. Min and Max are relative to the pivot, so adding them
        // gives edges that do not depend on the unusual pivot '0 1'.
        var corner = new Vector2(area.Object.LocalPosition.X, area.Object.LocalPosition.Y) + new Vector2(50);
        Assert.Equal(new Vector4(left, bottom, right, top), new Vector4(corner + area.Min, corner.X + area.Max.X, corner.Y + area.Max.Y));
        Assert.Empty(log);
    }

    [Fact]
    public void Outlets_are_registered_with_the_nearest_outlet_list_or_the_root()
    {
        // The root gets an outlet list without asking for one. Row has its own list, which takes
        // the outlets below it, but Row itself is registered in the list of the root.
        var made = Template.Read("""
            <object>
              <object name="A" outlet="first"><object name="B" outlet="second"/></object>
              <object name="Row" outlet="row" with="outlets" active="false"><object name="C" outlet="text"/></object>
            </object>
            """, "T").Instantiate();
        var outlets = made.Get<Outlets>()!;
        Assert.Equal(["first", "second", "row"], outlets.Names);
        Assert.Same(made.Find("A/B"), outlets.Find("second"));
        Assert.Null(outlets.Find("text"));
        Assert.Same(made.Find("Row/C"), outlets.Find("row")!.Get<Outlets>()!.Find("text"));
    }

    [Fact]
    public void A_template_can_use_another_one_and_override_parts_of_it()
    {
        new PackageWriter()
            .Add("UI/Button.template", "<test-part number='1' colour='red'><test-part name='Text' words='plain'/><object name='Slot'/></test-part>").Open();
        var made = Template.Read("""
            <object>
              <use template="UI/Button" name="Play" number="2">
                <set object="Text" words="Play"/>
                <set object="Slot"><object name="Star"/></set>
              </use>
              <use template="UI/Button"/>
            </object>
            """, "T").Instantiate();
        var play = made.Find("Play")!;
        // The number comes from the use element, while the colour it does not mention keeps the
        // value of the button's template.
        Assert.Equal((2, Colour.FromRgb(0xFF0000)), (play.Get<TestPart>()!.Number, play.Get<TestPart>()!.Colour));
        Assert.Equal(["Play"], play.Find("Text")!.Get<TestPart>()!.Words);
        Assert.NotNull(play.Find("Slot/Star"));
        // The second button is named after its template and still has the plain text, so overrides
        // of one use do not leak into the template.
        Assert.Equal(["plain"], made.Find("Button/Text")!.Get<TestPart>()!.Words);
        Assert.Empty(log);
    }

    [Theory]
    [InlineData("<nonsense/>", "There is no component 'nonsense'.")]
    [InlineData("<test-part nonsense='1'/>", "'test-part' has no 'nonsense'.")]
    [InlineData("<test-part number='much'/>", "number: 'much' is not a number.")]
    [InlineData("<test-part mood='sad'/>", "mood: 'sad' is not one of good, very-good.")]
    [InlineData("<test-part partner='Nobody'/>", "There is no object 'Nobody'.")]
    [InlineData("<test-part mesh='Nothing'/>", "there is no mesh 'Nothing'.")]
    [InlineData("<use template='Nothing'/>", "There is no template 'Nothing'.")]
    public void An_error_is_logged_with_its_line_and_the_rest_is_built(string xml, string message)
    {
        var made = Template.Read($"<object>\n  {xml}\n  <object name='Rest'/></object>", "UI/Shop").Instantiate();
        Assert.Equal(["UI/Shop(2): " + message], log);
        Assert.NotNull(made.Find("Rest"));
    }

    [Theory]
    [InlineData("number='much'", "number: 'much' is not a number.")]
    [InlineData("mesh='Nothing'", "there is no mesh 'Nothing'.")]
    [InlineData("partner='Nobody'", "There is no object 'Nobody'.")]
    [InlineData("place='here'", "place: 'here' is not 2 numbers.")]
    [InlineData("with='nonsense'", "There is no component 'nonsense'.")]
    [InlineData("nonsense.number='1'", "There is no component 'nonsense'.")]
    public void An_error_in_an_override_is_logged_with_the_line_of_the_override(string attribute, string message)
    {
        new PackageWriter().Add("UI/Button.template", "<object><test-part name='Text'/></object>").Open();
        Template.Read($"<object><use template='UI/Button'>\n<set object='Text' {attribute}/></use></object>", "UI/Shop").Instantiate();
        Assert.Equal(["UI/Shop(2): " + message], log);
    }

    [Fact]
    public void A_scene_is_built_from_its_template()
    {
        // A refers to B, which comes later and inside a group, so references must be resolved
        // after the objects exist.
        new PackageWriter()
            .Add("Scene/Meadow.scene",
                "<scene><test-part name='A' partner='#B'/><object name='Group'><object name='B'/></object><object name='C' active='false'/></scene>").Open();
        var load = Scenes.Load("Meadow");
        // The scene is loaded during a frame, so one step is needed before its objects can be
        // examined.
        game.Step();
        Assert.True(load.IsDone && !load.Failed);
        Assert.Equal(["A", "Group", "C"], Scenes.Active.Objects.ToArray().Select(o => o.Name));
        Assert.Same(Scenes.Find("B"), Scenes.Find("A")!.Get<TestPart>()!.Partner);
        // C is among the objects of the scene, but a search by name passes over inactive objects.
        Assert.Null(Scenes.Find("C"));
    }
}
