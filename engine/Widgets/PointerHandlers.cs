using System.Numerics;

namespace Engine;

// What a component may want to know of pointers. A press goes to the nearest ancestor of the topmost element
// that wants it; enter and exit go to all ancestors. On release the order is: up, click, drop, end of drag.
public interface IPointerEnter { void OnPointerEnter(PointerEvent pointer); }
public interface IPointerExit { void OnPointerExit(PointerEvent pointer); }
public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }
/// <summary>Comes after every press, even when the element was hidden meanwhile.</summary>
public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }
public interface IPointerClick { void OnPointerClick(PointerEvent pointer); }

/// <summary>A press began that may become a drag of this element. It may change <see cref="PointerEvent.DragThreshold"/>.</summary>
public interface IDragReady { void OnDragReady(PointerEvent pointer); }
/// <summary>Lets an element leave a drag to its ancestors, such as one across its own direction.</summary>
public interface IDragFilter { bool WantsDrag(PointerEvent pointer); }
public interface IDragBegin { void OnDragBegin(PointerEvent pointer); }
public interface IDrag { void OnDrag(PointerEvent pointer); }
public interface IDragEnd { void OnDragEnd(PointerEvent pointer); }
/// <summary>Something was dropped here; the pointer's Dragged tells what.</summary>
public interface IDrop { void OnDrop(PointerEvent pointer); }
public interface IScroll { void OnScroll(PointerEvent pointer); }

// The selected element; it is told every frame, and of the keys that move and confirm.
public interface ISelected { void OnSelected(); }
public interface IDeselected { void OnDeselected(); }
public interface IUpdateSelected { void OnUpdateSelected(); }
public interface IMove { void OnMove(Vector2 direction); }
public interface ISubmit { void OnSubmit(); }
