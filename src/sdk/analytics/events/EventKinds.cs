namespace KVNSDK.NewReport.JsonProperties;

// Parameters that many event records share. The generated record classes implement each interface whose parameters they have.

interface IModeEvent
{
    string? mode_name { set; }
}

interface ILevelEvent : IModeEvent, NewReportJsonProperties
{
    int? mode_level { get; set; }
    int? _duration { set; }
}

interface IVideoEvent : IModeEvent, NewReportJsonProperties
{
    int? mode_level { set; }
    string? video_name { set; }
    string? video_param1 { set; }
    string? video_param2 { set; }
}
