namespace Orvane.Qkit.QLocalization;

/// <summary>Writes a name so that something belongs to it ("Anna" becomes "Anna's").</summary>
public interface ISubstituter
{
    string MakePossessive(string input);
}
