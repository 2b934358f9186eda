namespace Engine;

/// <summary>How a stretch of text is written. Without a colour of its own it takes the label's.</summary>
readonly record struct TextStyle(float Size, int Weight, bool IsItalic = false, Colour? Colour = null);

/// <summary>From here on the text has this style.</summary>
readonly record struct StyleChange(int Start, TextStyle Style);
