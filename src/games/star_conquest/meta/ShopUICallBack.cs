using Proj_rivo.Shop;

namespace Proj_rivo;

/// <summary>Closes the skin shop at the end of its closing animation, which calls "AnimationCall".</summary>
public sealed class ShopUICallBack : Component
{
    ShopUI? shop;

    protected override void OnCreated()
    {
        shop = GameModule.UI.GetUI<ShopUI>();
        if (Get<Animator>() is { } animator) animator.Called += OnClipEvent;
    }

    void OnClipEvent(string name, string text)
    {
        if (name == nameof(AnimationCall)) AnimationCall();
    }

    public void AnimationCall() => shop?.SetShopUIFalse();
}
