using System.Numerics;

namespace Engine;

/// <summary>Where a text stands, beside the text itself.</summary>
readonly record struct TextFrame(Vector2 Min, Vector2 Size, TextAlign Align, TextPlace Place, bool Wraps, float LineSpacing, float Smallest);
