namespace GameFramework;

/// <summary>
/// What a game does while <see cref="GameStartEntry"/> starts it, beside which it stands in the scene
/// "MineGameMain". The hooks run in the order in which they are written here, each once a start. One that
/// throws ends the start: the player is told and comes back to the first screen.
/// </summary>
/// <remarks>
/// Name and languages of the game are in <see cref="Entry"/>, taken from <see cref="GlobalData"/>; its id is
/// set in the scene. A game is left by <see cref="GameFrameEntry"/>: "ReadyExitGame" lets its procedure change
/// to the exit procedure, which sends "ExitGame", with which everything here ends. A game that doesn't answer,
/// or isn't that far yet, is ended all the same.
/// </remarks>
public abstract class IGameStart : Component
{
    public GameStartEntry Entry { get; internal set; } = null!;

    /// <summary>
    /// All modules run, but only resources are updated, and there are no tables yet. Lighten the screen
    /// (<see cref="TransitionAnima.Show"/>), open a loading window if there is one, and call
    /// <see cref="LoadingUIShow"/> when it stands, now or in a later frame.
    /// </summary>
    public abstract void InitPatchManager();
    /// <summary>Read the tables, then call <see cref="InitConfigOver"/>. For packages by <see cref="PackageResourcesModule"/>.</summary>
    public virtual void InitConfig_newRes() { }
    /// <summary>The package "data/config" is loaded: read the tables out of it, then call <see cref="InitConfigOver"/>.</summary>
    public abstract void InitConfig(ResourcesInfo resources);
    /// <summary>The tables are read. Gravity and the fixed step have their usual values again.</summary>
    public virtual void SetLayerCollisionMatrix() { }
    /// <summary>Settings of the whole program that this game wants otherwise.</summary>
    public virtual void MnieGameProjectSetting() { }
    /// <summary>Hand the procedures to <see cref="ProcedureManager.Register"/>; none is entered yet.</summary>
    public virtual void RegisterProcedure() { }
    /// <summary>
    /// Register the controls without their OnInit, and derive what they need from the tables. Afterwards the
    /// saves are read, those of an account on the game servers may take their place, and then every control's
    /// OnInit runs.
    /// </summary>
    public virtual void RegisterLogicCtr() { }
    /// <summary>
    /// Saves are read, controls and sounds are ready, everything is updated from the next frame on: enter the
    /// first procedure. Set <see cref="GameStartEntry.EnterGame"/> when play has begun.
    /// </summary>
    public abstract void StartGame();

    /// <summary>
    /// What the game keeps besides its settings and data managers, which have just been saved: at a lost focus
    /// while the game is entered, at its exit and at the end of the program. Never before the controls are ready.
    /// </summary>
    public virtual void SaveGame() { }

    public void LoadingUIShow() => Entry.LoadConfig();
    public void InitConfigOver() => Entry.BeginGame();
}
