namespace KVNSDK;

/// <summary>A typed event: its id and its parameters.</summary>
public interface NewReportJsonProperties
{
    string? game_name { get; set; }
    /// <summary>Empties everything but the game's name.</summary>
    void ClearProperties();
    string GetEventKey();
    /// <summary>The parameters that have a value as one flat object; an empty text when none has.</summary>
    string ToJson();
}
