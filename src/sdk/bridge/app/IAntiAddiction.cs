namespace KVNSDK;

/// <summary>The notice about healthy gaming, which <see cref="AppUserManager"/> shows and closes.</summary>
public interface IAntiAddiction
{
    void InitAntiAddiction(SceneObject parent, RectTransform rect, bool isTop, float offsetY);
    void ShowAntiAddiction(string? colour, string? text);
    void CloseAntiAddiction();
}
