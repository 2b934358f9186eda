/*
 * Keeps each string identical to the name of its constant, including spellings such as PublickBtn,
 * so that callers can't mistype one unnoticed.
 */
namespace Proj_rivo;

public static class UIAtlas
{
    public const string
        CommonImage = "CommonImage", GuideSprite = "GuideSprite", ShopImage = "ShopImage", PublickBtn = "PublickBtn", PublicBK = "PublicBK",
        ShopUI = "ShopUI", PublicIcon = "PublicIcon", StorePurchaseUI = "StorePurchaseUI", GrandActivity = "GrandActivity",
        SkinAndToolIcon = "SkinAndToolIcon", SkinAndToolIconWithEye = "SkinAndToolIconWithEye";
}
