namespace GameFramework;

/// <summary>
/// The methods that a game implements for its start. <see cref="GameStartEntry"/>, which is on the same object of the scene
/// "MineGameMain", calls them in the order in which they are declared here, each once per start. If one throws, the start is
/// cancelled: the player sees a message and returns to the first screen. <see cref="SaveGame"/> is called later, during play.
/// </summary>
/// <remarks>
/// <see cref="Entry"/> has the game's name and languages, which it copies from <see cref="GlobalData"/>, and its ID, which is
/// set in the scene. To leave a game, <see cref="GameFrameEntry"/> sends "ReadyExitGame". The game's procedure then changes to
/// the exit procedure, which sends "ExitGame", and this ends the game. A game that doesn't send "ExitGame", for example
/// because it is still starting, is ended anyway.
/// </remarks>
public abstract class IGameStart : Component
{
    public GameStartEntry Entry { get; internal set; } = null!;

    /// <summary>
    /// Called when all modules have started. Until play begins, only the resources module is updated, and no tables are loaded yet.
    /// The game must fade the screen in (<see cref="TransitionAnima.Show"/>), open its loading window if it has one, and call
    /// <see cref="LoadingUIShow"/> once that window is open, at once or in a later frame.
    /// </summary>
    public abstract void InitPatchManager();
    /// <summary>
    /// Must read the tables, then call <see cref="InitConfigOver"/>. Called instead of <see cref="InitConfig"/> if assets are loaded by
    /// <see cref="PackageResourcesModule"/>.
    /// </summary>
    public virtual void InitConfig_newRes() { }
    /// <summary>Must read the tables from <paramref name="resources"/>, the loaded bundle "data/config", then call <see cref="InitConfigOver"/>.</summary>
    public abstract void InitConfig(ResourcesInfo resources);
    /// <summary>Sets which physics layers collide. Called after the tables were read, with gravity and fixed time step at their defaults.</summary>
    public virtual void SetLayerCollisionMatrix() { }
    /// <summary>Changes program-wide settings for which this game needs other values.</summary>
    public virtual void MnieGameProjectSetting() { }
    /// <summary>Must pass the game's procedures to <see cref="ProcedureManager.Register"/>. None of them is started yet.</summary>
    public virtual void RegisterProcedure() { }
    /// <summary>
    /// Must register the game's controls without calling their OnInit, and derive the data that they need from the tables.
    /// Afterwards the saves are read, and replaced if the player's account has newer ones on the game servers. Then OnInit of
    /// every control is called.
    /// </summary>
    public virtual void RegisterLogicCtr() { }
    /// <summary>
    /// Called when saves, controls and sounds are ready. Must start the first procedure, and set <see cref="GameStartEntry.EnterGame"/> once the player can
    /// play. Modules are updated from the next frame on.
    /// </summary>
    public abstract void StartGame();

    /// <summary>
    /// Saves data that the game keeps outside its settings and data managers, which have just been saved. Called when the window loses
    /// the focus during play, when the game is left, and when the program ends, but never before the controls are ready.
    /// </summary>
    public virtual void SaveGame() { }

    public void LoadingUIShow() => Entry.LoadingShown.TrySetResult();
    public void InitConfigOver() => Entry.TablesRead.TrySetResult();
}
