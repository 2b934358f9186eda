/*
 * Makes the SDK's components known to the template system. The assembly attribute names this class
 * as a component list, and AddComponentTypes ties each tag to a component type and each attribute
 * to a getter and setter pair. Templates refer to the texts given here, so renaming one breaks the
 * templates that use it.
 */
using KVNSDK;

[assembly: ComponentList(typeof(SdkComponents))]

namespace KVNSDK;

/// <summary>Registers the components of the SDK, so that templates can use them.</summary>
public sealed class SdkComponents : IComponentList
{
    public void AddComponentTypes()
    {
        // The row key is text in a template but a number in the component, so int.Parse throws on
        // anything that isn't a whole number.
        ComponentTypes.AddBaseClass<UIVideoBtn>()
            .WithRow("video", "VideoBtnConfig", b => b.videoID.ToString(), (b, v) => b.videoID = int.Parse(v))
            .With("tells-display", b => b.AutoCallBtnShow, (b, v) => b.AutoCallBtnShow = v);
        ComponentTypes.Add<VideoButton>("video-button");
        ComponentTypes.Add<ModelVideoBtn>("model-video-button")
            .WithRow("video", "VideoBtnConfig", b => b.videoID.ToString(), (b, v) => b.videoID = int.Parse(v))
            .With("tells-display", b => b.AutoCallBtnShow, (b, v) => b.AutoCallBtnShow = v)
            .With("takes-clicks", b => b.UseThisMousDwon, (b, v) => b.UseThisMousDwon = v);
        ComponentTypes.Add<KVNVideoBtn>("three-state-button");
        ComponentTypes.Add<IAPButton>("purchase-button")
            .With("product", b => b.m_GameKey, (b, v) => b.m_GameKey = v)
            .With("price", b => b.m_PriceText, (b, v) => b.m_PriceText = v)
            .With("default-price", b => b.m_DefaultPrice, (b, v) => b.m_DefaultPrice = v)
            .With("sound", b => b.m_AudioId, (b, v) => b.m_AudioId = v);
        ComponentTypes.Add<Travel>("travel");
        ComponentTypes.Add<IDFAMono>("tracking-offer");
    }
}
