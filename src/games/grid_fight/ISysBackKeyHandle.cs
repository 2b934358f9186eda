namespace Proj_serka;

/// <summary>Implemented by windows that handle the back key.</summary>
public interface ISysBackKeyHandle
{
    void OnSysBackkeyClick();
}
