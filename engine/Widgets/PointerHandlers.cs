using System.Numerics;

namespace Engine;

// Components implement these interfaces to receive pointer events. Presses go to the topmost widget or its nearest ancestor with a
// handler. Enter and exit events go to all ancestors. The order on release is: up, click, drop, end of drag.
public interface IPointerEnter { void OnPointerEnter(PointerEvent pointer); }
public interface IPointerExit { void OnPointerExit(PointerEvent pointer); }
public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }
/// <summary>Called after every press, even if the object has been hidden since then.</summary>
public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }
public interface IPointerClick { void OnPointerClick(PointerEvent pointer); }

/// <summary>Called at a press that may become a drag of this object. The handler may change <see cref="PointerEvent.DragThreshold"/>.</summary>
public interface IDragReady { void OnDragReady(PointerEvent pointer); }
/// <summary>
/// Decides whether an object accepts a drag. Otherwise its ancestors get it: a vertical list, for example, leaves horizontal drags to
/// the pages around it.
/// </summary>
public interface IDragFilter { bool WantsDrag(PointerEvent pointer); }
public interface IDragBegin { void OnDragBegin(PointerEvent pointer); }
public interface IDrag { void OnDrag(PointerEvent pointer); }
public interface IDragEnd { void OnDragEnd(PointerEvent pointer); }
/// <summary>Called when <see cref="PointerEvent.Dragged"/> is dropped onto this object.</summary>
public interface IDrop { void OnDrop(PointerEvent pointer); }
public interface IScroll { void OnScroll(PointerEvent pointer); }

// Events of the selected object. It receives an update every frame, and the keys that move the selection or confirm.
public interface ISelected { void OnSelected(); }
public interface IDeselected { void OnDeselected(); }
public interface IUpdateSelected { void OnFrameWhileSelected(); }
public interface IMove { void OnMove(Vector2 direction); }
public interface ISubmit { void OnSubmit(); }
