namespace Proj_rivo;

/// <summary>The sparks between fighting soldiers. If there are many fights, the oldest sparks are reused.</summary>
sealed class ClashSparks
{
    const int SparksId = 16, MostSparks = 8;

    readonly List<SceneObject> sparks = [];
    int next;

    public void Show(Vector3 place)
    {
        if (sparks.Count < MostSparks)
        {
            if (LoadPrefabControl.I.GetEntityObject(SparksId) is not { } made) return;
            next = sparks.Count;
            sparks.Add(made);
        }
        var shown = sparks[next];
        next = (next + 1) % sparks.Count;
        // Deactivate and activate the object, because this restarts the effect.
        shown.SetActive(false);
        shown.Position = place;
        shown.SetActive(true);
    }
}
