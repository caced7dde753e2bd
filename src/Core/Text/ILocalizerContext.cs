namespace Orvane.Qkit.QLocalization;

/// <summary>The texts of one bundle whose keys share a beginning or an end.</summary>
public interface ILocalizerContext
{
    string? Prefix { get; set; }
    string? Suffix { get; set; }
    string Separator { get; set; }

    string get(string key, Dictionary<string, object?>? replacements = null);
    ILocalizerToken token(string key, string? attributes = null, int count = QLoc.NO_COUNT);
    ILocalizerToken name(string value, string gender = QLoc.DEFAULT_GENDER);
    void reset();
}
