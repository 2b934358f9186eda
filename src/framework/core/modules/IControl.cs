namespace GameFramework;

/// <summary>One concern of a game's logic. See <see cref="MineGameLogicModule"/> for when each runs.</summary>
public interface IControl
{
    /// <summary>For the control's own use; the module updates it all the same.</summary>
    [KnownOutside] bool ActiveUpdate { get; set; }
    void OnInit();
    void Updata(float elapse, float realElapse);
    void OnDispose();
}
