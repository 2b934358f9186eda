namespace GameFramework;

/// <summary>Shows the text or image that belongs to a key in the current language. <see cref="Refresh"/> is called when the language changes.</summary>
[KnownOutside]
public interface IUILang
{
    string Key { get; set; }
    string Value { get; set; }
    void Refresh();
}
