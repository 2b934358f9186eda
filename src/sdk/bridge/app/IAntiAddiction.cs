namespace KVNSDK;

/// <summary>The notice of healthy gaming that the SDK's user manager shows and closes.</summary>
public interface IAntiAddiction
{
    void InitAntiAddiction(SceneObject parent, RectTransform rect, bool isTop, float offsetY);
    void ShowAntiAddiction(string? colour, string? text);
    void CloseAntiAddiction();
}
