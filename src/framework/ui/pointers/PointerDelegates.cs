using System.Numerics;

namespace GameFramework;

public delegate void PointerDataArgDelegate(object? caller, PointerEvent pointer);
public delegate void BaseDataArgDelegate(object? caller, EventSystem events);
public delegate void AxisDataArgDelegate(object? caller, Vector2 direction);
