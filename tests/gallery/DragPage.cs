/*
 * Builds a page with three coins and a chest that counts the coins dropped on it. A coin handles
 * its own drag, and the chest learns of it only through the drop event, whose pointer carries the
 * coin as Dragged. Neither class refers to the other.
 */
namespace Gallery;

static class DragPage
{
    public static void Build(SceneObject page)
    {
        var panel = Parts.Panel(page, "Drag", 0, 0, 640, 920);
        Parts.Text(panel, "Bring the coins home", 36, 0, 340, 560, 60, Parts.Brown);
        var chest = Parts.Picture(panel, "panel", 0, -230, 420, 260, "Chest");
        Parts.Text(chest, "0", 80, 0, 0, 300, 120);
        chest.Add<Chest>();
        // The coins stand at x = -170, 0 and 170. Their names, "Coin 1" to "Coin 3", appear in the
        // chest's message.
        for (var i = 0; i < 3; i++) Parts.Picture(panel, "coin", (i - 1) * 170, 180, 104, 104, $"Coin {i + 1}").Add<Coin>();
    }

    /// <summary>Follows the finger and runs home unless it is dropped where it belongs.</summary>
    sealed class Coin : Component, IDragBegin, IDrag, IDragEnd
    {
        Vector2 home;

        public void OnDragBegin(PointerEvent pointer)
        {
            home = Object.Area!.AnchoredPosition;
            Object.SetLast();
            // What lies under the finger takes the drop.
            Get<Image>()!.IsTouchable = false;
            Object.TweenScale(1.2f, 0.1f);
        }

        public void OnDrag(PointerEvent pointer)
        {
            var parent = Object.Parent!.Area!;
            // FromScreen gives a point in the parent's coordinates, while AnchoredPosition counts
            // from the parent's centre, where Parts.Place puts the anchors. So the centre is
            // subtracted: in a parent from 0 to 640, a finger at 400 gives 80.
            Object.Area!.AnchoredPosition = parent.FromScreen(pointer.Position) - (parent.Min + parent.Max) / 2;
        }

        public void OnDragEnd(PointerEvent pointer)
        {
            // Without this the coin could not be picked up a second time.
            Get<Image>()!.IsTouchable = true;
            Object.TweenScale(1, 0.15f);
            Object.Area!.TweenPosition(home, 0.3f).SetEase(Ease.BackOut);
        }
    }

    sealed class Chest : Component, IDrop
    {
        int coins;

        public void OnDrop(PointerEvent pointer)
        {
            pointer.Dragged!.SetActive(false);
            // Counts before it writes, so the first coin shows "1". The label is the child that
            // Build placed in the chest.
            Object.GetBelow<Label>()!.Text = (++coins).ToString();
            GalleryScene.Tell($"{pointer.Dragged.Name} is home");
        }
    }
}
