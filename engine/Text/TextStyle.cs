namespace Engine;

/// <summary>Font size, weight, slant and colour of a part of a text. If the colour is null, the label's colour is used.</summary>
readonly record struct TextStyle(float Size, int Weight, bool IsItalic = false, Colour? Colour = null);

/// <summary>A change of style within a text. The style applies from the character at index <c>Start</c>.</summary>
readonly record struct StyleChange(int Start, TextStyle Style);
