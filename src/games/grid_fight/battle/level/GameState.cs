/*
 * Names the phases of a level, which GameStateBase maps to state classes.
 */
namespace Proj_serka.GameState;

public enum GameState { Init, Ready, Start, Victory, Fail }
