namespace Orvane.Qkit.QLocalization;

/// <summary>A noun or a name that fills a placeholder and brings its grammar along.</summary>
public interface ILocalizerToken
{
    /// <summary>The grammatical properties that are set, joined with commas.</summary>
    string Attributes();
    void Decode(string encoded);
    /// <summary>The properties as the four characters under which variant texts are stored.</summary>
    string Encode();
}
