using System.Text;

namespace KVNSDK;

/// <summary>
/// Base class of the event records. The class name is the event's ID. The properties are its parameters, which are sent in the
/// order of their declaration, with the game's name last.
/// </summary>
public abstract class NewReportJsonPropertiesBase : NewReportJsonProperties
{
    static readonly StringBuilder output = new();

    public string? game_name { get; set; }

    public virtual void ClearProperties()
    {
        foreach (var property in EventJson.GetOrderedPropertyInfos(GetType()))
            if (property.Name != nameof(game_name)) property.SetValue(this, property.PropertyType == typeof(string) ? "" : null);
    }

    public virtual string GetEventKey() => GetType().Name;

    public virtual string ToJson()
    {
        output.Clear();
        try
        {
            foreach (var property in EventJson.GetOrderedPropertyInfos(GetType()))
            {
                var value = property.GetValue(this);
                var text = value switch { true => "true", false => "false", _ => value?.ToString() };
                EventJson.AppendMember(output, property.Name, text, isQuoted: value is not (bool or int or long or float or double));
            }
        }
        catch (Exception failure)
        {
            Log.Error("上报数据类转换异常：" + failure.GetBaseException().Message);
            return "";
        }
        return output.Length == 0 ? "" : output.Append('}').ToString();
    }
}
