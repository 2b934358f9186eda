/*
 * Declares callback shapes for pointer, selection and move events that also pass the listener a
 * caller object, which may be null.
 */
using System.Numerics;

namespace GameFramework;

public delegate void PointerDataArgDelegate(object? caller, PointerEvent pointer);
[KnownOutside("For games that pass an argument along with such an event.")]
public delegate void BaseDataArgDelegate(object? caller, EventSystem events);
[KnownOutside("For games that pass an argument along with such an event.")]
public delegate void AxisDataArgDelegate(object? caller, Vector2 direction);
