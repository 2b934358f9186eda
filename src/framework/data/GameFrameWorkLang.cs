/*
 * Hands each key back unchanged as its text, without any lookup.
 */
namespace GameFramework;
public static class GameFrameWorkLang { public static string Get(string key) => key; }
