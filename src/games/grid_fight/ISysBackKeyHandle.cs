namespace Proj_serka;

/// <summary>For windows that answer the back key.</summary>
public interface ISysBackKeyHandle
{
    void OnSysBackkeyClick();
}
