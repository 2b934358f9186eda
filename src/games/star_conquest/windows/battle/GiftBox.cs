using System.Collections;
using KVNSDK;
using Proj_rivo.Player;
using Proj_rivo.Shop;

namespace Proj_rivo.Battle;

/// <summary>The gift after one of the victories: a skin for free, and another one for watching a video. The victory window contains its widgets.</summary>
sealed class GiftBox
{
    readonly Proj_peloOverUI window;
    readonly SceneObject root_gift, root_model, lihe_light;
    readonly Animator rivo_lihe_eff01, rivo_lihe_eff02;
    readonly Button btn_open, btn_receive, btn_receive2, btn_thanks;
    readonly UIVideoBtn btn_another;

    PlayerSkinData giftSkin = null!;
    /// <summary>The skin for watching a video, or null if the player already has all skins that this box can contain.</summary>
    PlayerSkinData? extraGiftSkin;

    public GiftBox(Proj_peloOverUI window)
    {
        this.window = window;
        (root_gift, root_model, lihe_light) = (window.Get("root_gift"), window.Get("root_model"), window.Get("lihe_light"));
        (rivo_lihe_eff01, rivo_lihe_eff02) = (window.Get<Animator>("rivo_lihe_eff01"), window.Get<Animator>("rivo_lihe_eff02"));
        (btn_open, btn_receive) = (window.Get<Button>("btn_open"), window.Get<Button>("btn_receive"));
        (btn_receive2, btn_thanks) = (window.Get<Button>("btn_receive2"), window.Get<Button>("btn_thanks"));
        btn_another = window.Get<UIVideoBtn>("btn_another");
        SetAllActive(false, root_gift, btn_open.Object, btn_receive.Object, btn_another.Object, btn_thanks.Object, btn_receive2.Object,
            lihe_light, GetBoxObject(rivo_lihe_eff01), GetBoxObject(rivo_lihe_eff02), root_model);
        BindButtons();
    }

    static SceneObject GetBoxObject(Animator box) => box.Object.Parent!;

    static void SetAllActive(bool on, params ReadOnlySpan<SceneObject> parts)
    {
        foreach (var part in parts) part.SetActive(on);
    }

    void BindButtons()
    {
        btn_open.AddClick(() => StartSteps(OpenGift()));
        btn_receive.AddClick(() =>
        {
            GameModule.PlaySound(AudioDefine.button01);
            StartSteps(CollectGiftAndOfferExtra());
        });
        btn_another.AddVideoPlayCallBack(success =>
        {
            if (success) UnlockSkin(extraGiftSkin!);
            // A slow SDK may report the video's end when the player has already closed the window.
            if (window.gameObject is { IsAlive: true }) StartSteps(OpenExtraGiftAfterVideo(success));
        });
        btn_receive2.AddClick(Leave);
        btn_thanks.AddClick(Leave);
    }

    void Leave()
    {
        GameModule.PlaySound(AudioDefine.button01);
        GetBoxObject(rivo_lihe_eff02).SetActive(false);
        window.CloseSelf();
    }

    /// <summary>Starts steps that end with the window.</summary>
    void StartSteps(IEnumerator steps) => Routine.Start(steps, window.gameObject);

    /// <summary>Shows the closed box. Returns false if no gift is due, or if the player already has all skins that it can contain.</summary>
    public bool TryShow()
    {
        if (!GameModule.LocalData.IsGiftDue || FindSkinToGive(SoldierClass.General) is not { } skin) return false;
        (giftSkin, extraGiftSkin) = (skin, FindSkinToGive(SoldierClass.Attack));
        StartSteps(ShowClosedGift());
        return true;
    }

    /// <summary>Returns the first skin for this class that the player doesn't have yet, or null.</summary>
    static PlayerSkinData? FindSkinToGive(SoldierClass soldierClass) => GameModule.LocalData.dic_playerskin.Values.FirstOrDefault(skin =>
        skin.skinType == soldierClass.Id && !skin.isUnlock && skin.special != 1);

    IEnumerator ShowClosedGift()
    {
        SetAllActive(true, GetBoxObject(rivo_lihe_eff01), root_gift);
        yield return Wait.Seconds(1);
        SetAllActive(true, lihe_light, btn_open.Object);
    }

    IEnumerator OpenGift()
    {
        btn_open.Object.SetActive(false);
        GameModule.PlaySound(AudioDefine.unlockSkin);
        rivo_lihe_eff01.SetParameter("gift", 1);
        yield return Wait.Seconds(1);
        btn_receive.Object.SetActive(true);
        ShowSkin(giftSkin);
        root_model.SetActive(true);
        GameModule.LocalData.showShopEnter = 1;
        MsgDispatcher.SendMessage(GlobalEventType.ShowShopTip);
        yield return Wait.Seconds(0.5);
        GetBoxObject(rivo_lihe_eff01).SetActive(false);
    }

    IEnumerator CollectGiftAndOfferExtra()
    {
        SetAllActive(false, lihe_light, btn_receive.Object, root_model);
        GameModule.LocalData.IsGiftDue = false;
        UnlockSkin(giftSkin);
        // Let the skins page open at the soldier class of the new skin.
        ShopUI.SelectClass(giftSkin.skinType);
        if (extraGiftSkin == null)
        {
            window.CloseSelf();
            yield break;
        }
        ShowSkin(extraGiftSkin);
        GetBoxObject(rivo_lihe_eff02).SetActive(true);
        yield return Wait.Seconds(1);
        SetAllActive(true, lihe_light, btn_another.Object);
        yield return Wait.Seconds(1);
        // Show the "No, thanks" button only if the second box is still closed: the player may have opened it during the wait.
        if (btn_another.Object.IsOwnActive) btn_thanks.Object.SetActive(true);
    }

    IEnumerator OpenExtraGiftAfterVideo(bool success)
    {
        if (!success)
        {
            window.CloseSelf();
            yield break;
        }
        SetAllActive(false, btn_thanks.Object, btn_another.Object);
        GameModule.PlaySound(AudioDefine.unlockSkin);
        rivo_lihe_eff02.SetParameter("gift", 1);
        yield return Wait.Seconds(1);
        SetAllActive(true, root_model, btn_receive2.Object);
        yield return Wait.Seconds(2);
        GetBoxObject(rivo_lihe_eff02).SetActive(false);
    }

    static void UnlockSkin(PlayerSkinData skin)
    {
        (skin.isUnlock, skin.isNew) = (true, true);
        GameModule.LocalData.OnSave();
    }

    void ShowSkin(PlayerSkinData skin)
    {
        foreach (var child in root_model.GetChildrenTransform()) child.Destroy();
        if (GameModule.Config.dicSkin.GetValueOrDefault(skin.skinId) is not { } row || GameModule.Resources.GetPrefab(row.prefabId) is not { } model) return;
        model.SetParent(root_model);
        (model.LocalPosition, model.LocalAngles, model.LocalScale) = (Vector3.Zero, new(0, 180, 0), new(1300));
        window.PaintSoldier(model);
        if (model.Get<Animator>() is { } animator) animator.Enabled = false;
    }

    /// <summary>Hides the soldier, who can't fade out with the window, and the light behind him.</summary>
    public void HideModels() => SetAllActive(false, lihe_light, root_model);
}
