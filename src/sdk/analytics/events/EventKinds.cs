namespace KVNSDK.NewReport.JsonProperties;

// What many records have in common. The build gives each record the kinds that its parameters fit.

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
