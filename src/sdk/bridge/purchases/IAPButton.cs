namespace KVNSDK;

/// <summary>Lets the button on the same object sell one product for money. Hides the button if the running game has no shop.</summary>
public sealed class IAPButton : Component
{
    /// <summary>ID of the click sound for buttons without one of their own.</summary>
    public static int PublicAudioId;

    static IAPButton() => App.Exited += static () => PublicAudioId = 0;

    bool m_IsActive;
    string m_title = "", m_des = "", m_price = "", m_currency = "";

    /// <summary>The key by which the game identifies the product.</summary>
    public string m_GameKey = "";
    public int m_AudioId;
    internal Label? m_PriceText;
    /// <summary>Text that is shown if the store returns no price.</summary>
    internal string m_DefaultPrice = "";

    [KnownOutside] public string Title => m_title;
    [KnownOutside] public string Des => m_des;
    [KnownOutside] public string Price => m_price;
    [KnownOutside] public string Currency => m_currency;

    protected override void OnEnabled() => IapManager.Instance?.IapImp?.ReportPayShow([m_GameKey]);

    protected override void OnStart()
    {
        m_IsActive = IapManager.Instance?.ActiveIapProduct == true;
        if (!m_IsActive)
        {
            Object.SetActive(false);
            return;
        }
        GetProductInfo();
        if (Get<Button>() is { } button) button.Clicked += OnClickBtn;
        else CLog.Error("内购按钮获取失败");
    }

    /// <summary>Changes the product that the button sells.</summary>
    [KnownOutside] public void ResetIapBtnData(string gameKey, Label? priceText, int audioId)
    {
        if (!m_IsActive)
        {
            CLog.Warning("重设内购按钮无效，当前内购已经被隐藏");
            return;
        }
        if (gameKey == m_GameKey)
        {
            CLog.Log($"设置的ID与已有的ID是一样的=[{gameKey}]");
            return;
        }
        m_GameKey = gameKey;
        m_PriceText = priceText ?? m_PriceText;
        GetProductInfo();
        m_AudioId = audioId;
    }

    void GetProductInfo()
    {
        (_, m_title, m_des, m_price, m_currency) = IapManager.Instance!.GetProductInfo_Override(m_GameKey);
        if (m_PriceText != null) m_PriceText.Text = m_price.Length == 0 ? m_DefaultPrice : m_currency + m_price;
    }

    void OnClickBtn()
    {
        UIAudioManager.Instance.Play(AudioCompositeType.Parallel, [m_AudioId != 0 ? m_AudioId : PublicAudioId]);
        IapManager.Instance?.IapImp?.RequestBuyProduct(m_GameKey);
    }
}
