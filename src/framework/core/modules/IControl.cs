namespace GameFramework;

/// <summary>A part of a game's logic, such as its shop or its level. <see cref="MineGameLogicModule"/> initialises, updates and disposes it.</summary>
public interface IControl
{
    /// <summary>A flag for the control's own use. The module ignores it and always updates the control.</summary>
    [KnownOutside] bool ActiveUpdate { get; set; }
    void OnInit();
    void Updata(float elapse, float realElapse);
    void OnDispose();
}
