/*
 * Drives an InputField with simulated touches, keys and typed text, and checks its text,
 * selection, caret and events. Place builds a field with a text and a hint label, and Press and
 * PressWith send keys and step the game so that they take effect. Typed text is only queued by
 * Touch.Type, so a step has to follow before the result can be checked. Several tests select the
 * field directly instead of tapping it, which puts the caret at the end of the text.
 */
using System.Numerics;
using Tests.Engine.Widgets;

namespace Tests.Engine.Text;

public class InputFieldTests
{
    static InputField Place(TestScreen screen, float width = 300)
    {
        var field = screen.Place<Image>("field", 300, 300, width, 60).Object.Add<InputField>();
        field.TextPart = TestScreen.Place<Label>(field.Object, "text", width / 2, 30, width - 20, 50);
        field.Hint = TestScreen.Place<Label>(field.Object, "hint", width / 2, 30, width - 20, 50);
        field.TextPart.Align = TextAlign.Left;
        // Otherwise the labels, which lie over the field, could take the touches meant for it.
        field.TextPart.IsTouchable = field.Hint.IsTouchable = false;
        return field;
    }

    /// <summary>
    /// Steps after each key, so a key acts on the result of the one before.
    /// </summary>
    static void Press(TestScreen screen, params Key[] keys)
    {
        foreach (var key in keys)
        {
            screen.Game.Touch.PressAndReleaseKey(key);
            screen.Game.Step(2);
        }
    }

    static void PressWith(TestScreen screen, Key held, params Key[] keys)
    {
        // The held key gets a frame of its own before the others and is released only after them,
        // so it counts for the whole sequence.
        screen.Game.Touch.HoldKey(held);
        screen.Game.Step();
        Press(screen, keys);
        screen.Game.Touch.ReleaseKey(held);
        screen.Game.Step();
    }

    [Fact]
    public void A_press_selects_the_field_and_the_keyboard_writes_into_it()
    {
        using var screen = new TestScreen();
        var field = Place(screen);
        var told = new List<string>();
        field.ValueChanged += text => told.Add(text);
        field.Submitted += text => told.Add(text + "!");
        // Nothing is selected yet, so this text must be lost: it may neither appear in the field
        // nor raise an event.
        screen.Game.Touch.Type("lost");
        screen.Game.Step();
        Assert.Equal("", field.Text);
        Assert.True(field.Hint!.Enabled);

        screen.Game.Tap(field.Object);
        screen.Game.Touch.Type("Ann");
        screen.Game.Step();
        screen.Game.Touch.Type("a");
        screen.Game.Step();
        Assert.False(field.Hint.Enabled);
        Assert.Equal("Anna", field.TextPart!.Text);

        // A fast typist presses Enter in the same frame as the last letter.
        screen.Game.Touch.Type("s");
        Press(screen, Key.Enter);
        // Text typed within one frame raises one event, so "Ann" comes as a whole. The exclamation
        // mark shows the submitted text, which must already contain the last letter.
        Assert.Equal(["Ann", "Anna", "Annas", "Annas!"], told);
        Assert.False(field.IsSelected);
    }

    sealed class BlocksInputOnEscape : Component
    {
        /// <summary>
        /// The |= keeps the block once it is set; later keys don't lift it.
        /// </summary>
        protected override void OnKey(Key key, bool repeated) => Input.IsBlocked |= key == Key.Escape;
    }

    [Fact]
    public void Text_and_keys_are_dropped_while_the_input_is_blocked()
    {
        using var screen = new TestScreen();
        var field = Place(screen);
        field.Text = "tower";
        screen.Events.Select(field.Object);
        field.Object.Add<BlocksInputOnEscape>();

        // No step follows before the text is typed, so Escape, the text and Backspace all arrive
        // in the same frame. The second round covers input that is blocked from the start.
        screen.Game.Touch.PressAndReleaseKey(Key.Escape);
        TypeAndDelete();
        Assert.True(Input.IsBlocked);
        TypeAndDelete();
        Assert.Equal("tower", field.Text);

        Input.IsBlocked = false;
        // Text dropped during the block must not turn up later.
        screen.Game.Step(2);
        Assert.Equal("tower", field.Text);
        screen.Game.Touch.Type("s");
        screen.Game.Step();
        Assert.Equal("towers", field.Text);

        void TypeAndDelete()
        {
            screen.Game.Touch.Type("lost");
            Press(screen, Key.Backspace);
        }
    }

    [Fact]
    public void Keys_move_the_caret_select_text_and_delete_it()
    {
        using var screen = new TestScreen();
        var field = Place(screen);
        field.Text = "tower";
        screen.Events.Select(field.Object);

        // Left puts the caret before the r, Backspace removes the e, and Home with Delete removes
        // the t, which leaves "owr" with the caret at its start.
        Press(screen, Key.Left, Key.Backspace, Key.Home, Key.Delete);
        Assert.Equal("owr", field.Text);
        // Selects "ow", which the typed text then replaces.
        PressWith(screen, Key.Shift, Key.Right, Key.Right);
        screen.Game.Touch.Type("<b>");
        screen.Game.Step();
        Assert.Equal("<b>r", field.Text);
        // Four glyphs show that the typed tag is drawn as letters and not read as markup.
        Assert.Equal(4, field.TextPart!.Arranged.Glyphs.Length);

        PressWith(screen, Key.Control, Key.A, Key.X);
        Assert.Equal("", field.Text);
        // The text cut before is inserted twice, so each insertion must leave the caret behind the
        // new text.
        PressWith(screen, Key.Control, Key.V, Key.V);
        Assert.Equal("<b>r<b>r", field.Text);
    }

    /// <summary>
    /// The cases are an e with a combining accent, a family emoji joined from three, and a Thai
    /// consonant with two marks. Each consists of several characters but disappears with one key
    /// press.
    /// </summary>
    [Theory]
    [InlineData("e\u0301a", Key.Home, "a")]
    [InlineData("a👨‍👩‍👧", Key.End, "a")]
    [InlineData("ที่a", Key.Home, "a")]
    public void A_letter_of_several_characters_is_deleted_as_one(string text, Key first, string left)
    {
        using var screen = new TestScreen();
        var field = Place(screen);
        field.Text = text;
        screen.Events.Select(field.Object);
        Press(screen, first, first == Key.Home ? Key.Delete : Key.Backspace);
        Assert.Equal(left, field.Text);
    }

    [Fact]
    public void Input_is_limited_to_the_maximum_length_and_one_line()
    {
        using var screen = new TestScreen();
        var field = Place(screen);
        field.MaximumLength = 5;
        screen.Events.Select(field.Object);
        screen.Game.Touch.Type("a\nb👍🏽cdef");
        screen.Game.Step();
        // The line break becomes a space, and the emoji with its skin tone counts as one letter
        // although it has four UTF-16 characters. So the limit of five is reached with the c.
        Assert.Equal("a b👍🏽c", field.Text);
        Press(screen, Key.Home);
        // A full field refuses new text, even at the start, and doesn't push out its last letter.
        screen.Game.Touch.Type("x");
        screen.Game.Step();
        Assert.Equal("a b👍🏽c", field.Text);
        field.Text = "123456789";
        Assert.Equal("12345", field.Text);
    }

    [Fact]
    public void A_press_moves_the_caret_and_a_drag_selects_text()
    {
        using var screen = new TestScreen();
        var field = Place(screen);
        field.Text = "wall";
        var text = field.TextPart!;
        // Character positions are in the label's own space, while touches need screen positions.
        // These two lie before the first a and before the last l.
        var between = text.RectTransform.ToScreen(new(text.GetCharacterX(1), 0));
        var end = text.RectTransform.ToScreen(new(text.GetCharacterX(3), 0));
        screen.Game.Tap(between);
        screen.Game.Touch.Type("h");
        screen.Game.Step(60);
        Assert.Equal("whall", field.Text);

        field.Text = "wall";
        screen.Game.Drag(between, end);
        PressWith(screen, Key.Control, Key.C);
        // The drag runs from position 1 to 3 of "wall", which selects "al".
        Assert.Equal("al", Clipboard.Text);
    }

    [Theory]
    [InlineData("a long text that fits in no field of this world at all")]
    [InlineData("نص طويل لا يتسع له أي حقل في هذا العالم الكبير جدا على الإطلاق")]
    public void A_long_text_scrolls_with_the_caret_and_stays_within_the_field(string text)
    {
        using var screen = new TestScreen();
        var field = Place(screen);
        var label = field.TextPart!;
        screen.Events.Select(field.Object);
        screen.Game.Touch.Type(text);
        screen.Game.Step();
        AssertVisible(text.Length);
        Press(screen, Key.Home);
        AssertVisible(0);
        Press(screen, Key.End);
        AssertVisible(text.Length);

        // The caret position must lie within the label, with 0.1 of tolerance for rounding, and
        // the clip region must not be empty. This needs no case for right-to-left text, where
        // position 0 is on the right.
        void AssertVisible(int caret)
        {
            Assert.InRange(label.GetCharacterX(caret), label.RectTransform.Min.X - 0.1f, label.RectTransform.Max.X + 0.1f);
            var clip = new ClipRegion();
            label.AdjustOwnClip(ref clip);
            Assert.True(clip.HasInside);
        }
    }
}
