using System.Numerics;

namespace Engine;

/// <summary>The rectangle of a label, and how its text is arranged within it. <c>Smallest</c> is the lowest font size to which the text may shrink.</summary>
readonly record struct TextFrame(Vector2 Min, Vector2 Size, TextAlign Align, TextPlace Place, bool Wraps, float LineSpacing, float Smallest);
