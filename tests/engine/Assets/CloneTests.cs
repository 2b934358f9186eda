/*
 * Tests that cloning an object copies its state as it is now, not as its template described it. A
 * small branch is built from a template, changed by hand, cloned while inactive and then
 * activated. References to objects within the branch must lead to their counterparts in the copy,
 * while references to the outside stay.
 */
namespace Tests.Packages;

public class CloneTests
{
    [Fact]
    public void A_clone_has_current_values_and_refers_to_its_own_descendants()
    {
        using var game = new HeadlessGame(new() { ContentFolder = "nowhere", Components = [new TestParts()] });
        var outside = new SceneObject("Outside");
        var original = Template.Read("""
            <test-part words="a" size="100 50" friends="Child">
              <test-part name="Child" partner="#Other" anchor="top-left" place="5 6" size="10"/>
              <object name="Other" active="false" outlet="other"/>
            </test-part>
            """, "Unit").Instantiate(outside);
        // These three values differ from the template, so the copy can only have them if it is
        // made from the live components.
        original.Get<TestPart>()!.Number = 7;
        original.Get<TestPart>()!.Partner = outside;
        original.Find("Child")!.Get<TestPart>()!.Enabled = false;

        // Components of an inactive object are not created yet, which allows references to be
        // checked as set before activation.
        var copy = original.Clone(active: false);
        Assert.False(copy.Get<TestPart>()!.IsCreated);
        copy.SetActive(true);

        var part = copy.Get<TestPart>()!;
        Assert.Equal(("Unit", 7), (copy.Name, part.Number));
        Assert.Same(outside, part.Partner);
        Assert.Same(copy.Find("Child")!.Get<TestPart>(), part.Friends[0]);
        Assert.Same(copy.Find("Other"), part.Friends[0].Partner);
        Assert.Same(copy.Find("Other"), copy.Get<Outlets>()!.Find("other"));
        Assert.False(copy.Find("Other")!.IsOwnActive);
        Assert.False(part.Friends[0].Enabled);
        Assert.Equal(original.Find("Child")!.LocalPosition, copy.Find("Child")!.LocalPosition);
        Assert.Equal(original.RectTransform!.Size, copy.RectTransform!.Size);

        // Writing to the copy's array must leave the original's alone, so the array itself has to
        // be duplicated.
        part.Words[0] = "b";
        Assert.Equal("a", original.Get<TestPart>()!.Words[0]);
    }
}
