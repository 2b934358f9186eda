namespace GameFramework;

/// <summary>Shows the text or image that belongs to a key in the current language. <see cref="Refresh"/> is called when the language changes.</summary>
public interface IUILang
{
    [KnownOutside] string Key { get; set; }
    [KnownOutside] string Value { get; set; }
    void Refresh();
}
