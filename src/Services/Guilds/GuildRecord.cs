using Orvane.Core.JsonUtil;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>A record of the guilds service. Its text form is what a caller sends, or what a log shows; it need not be what the service answers.</summary>
public abstract class GuildRecord
{
    public JsonFragment ToJson(bool prettyPrint = false)
    {
        var fragment = new JsonFragment(prettyPrint);
        ToJson(fragment);
        return fragment;
    }

    public void ToJson(JsonFragment fragment)
    {
        fragment.ObjectBegin();
        WriteMembers(fragment);
        fragment.ObjectEnd();
    }

    public override string ToString() => ToString(false);
    public string ToString(bool prettyPrint) => ToJson(prettyPrint).ToString();

    protected abstract void WriteMembers(JsonFragment fragment);
}
