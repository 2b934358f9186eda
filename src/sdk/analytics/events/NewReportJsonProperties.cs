namespace KVNSDK;

/// <summary>A typed analytics event: an ID and named parameters.</summary>
public interface NewReportJsonProperties
{
    string? game_name { get; set; }
    /// <summary>Clears all parameters except the game's name.</summary>
    void ClearProperties();
    string GetEventKey();
    /// <summary>Returns the parameters that have a value as a flat JSON object, or an empty string if none has one.</summary>
    string ToJson();
}
