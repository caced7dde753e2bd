using System.Globalization;
using System.Net;
using Orvane.Publishing;

namespace Orvane.Serving;

/// <summary>
/// How the server sends letters, from <see cref="Letters.Settings"/> in its folder:
/// <code>
/// server = mail.example.org
/// port = 587
/// user = marzel
/// password = as the mail server knows it
/// from = marzel@example.org
/// name = Marzel Match
/// address = https://play.example.org:8080
/// </code>
/// Port, user, password and name may be missing. Under the address everybody reaches this server: there a letter's reader ends them.
/// </summary>
public sealed record MailSettings(string Server, int Port, string User, string Password, string From, string Name, Uri Address)
{
    private const int PortOfLetters = 587;
    private const int PortWithTls = 465;

    private static readonly string[] _known = ["server", "port", "user", "password", "from", "name", "address"];

    /// <summary>Letters go to a program on this machine, and nobody reads them on the way there.</summary>
    public bool IsHere => Server == "localhost" || (IPAddress.TryParse(Server, out var address) && IPAddress.IsLoopback(address));

    /// <summary>The connection begins with it; else it is asked for.</summary>
    public bool BeginsWithTls => Port == PortWithTls;

    /// <summary>Null for a host who sends none.</summary>
    /// <exception cref="FormatException">With a sentence that says what is wrong. No value stands in it: it may be the password.</exception>
    public static MailSettings? Read(string folder)
    {
        var lines = new TextLines(folder, Letters.Settings).Read();
        if (lines.Length == 0)
            return !File.Exists(Path.Combine(folder, Letters.Settings))
                ? null
                : throw new FormatException($"{Letters.Settings} is there, but the server can read nothing in it. Does the file belong to somebody else?");
        var values = new Dictionary<string, string>();
        foreach (var line in lines)
        {
            var (name, value) = TextLines.Split(line, '=');
            if (!_known.Contains(name))
                throw new FormatException(
                    $"{Letters.Settings} has a line that isn't {string.Join(", ", _known[..^1])} or {_known[^1]}, followed by = and a value.");
            values[name] = value;
        }

        string Demand(string name) =>
            values.GetValueOrDefault(name) is { Length: > 0 } value
                ? value
                : throw new FormatException($"{Letters.Settings} needs a line that begins with \"{name} =\".");
        var port = PortOfLetters;
        if (values.TryGetValue("port", out var text)
            && (!int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out port) || port is < 1 or > 65535))
            throw new FormatException($"The port in {Letters.Settings} is a number from 1 to 65535.");
        if (!MimeKit.MailboxAddress.TryParse(Demand("from"), out var from))
            throw new FormatException($"What stands behind \"from =\" in {Letters.Settings} is no address for letters.");
        if (!Uri.TryCreate(Demand("address").TrimEnd('/') + "/", UriKind.Absolute, out var address) || address.Scheme is not ("https" or "http"))
            throw new FormatException($"What stands behind \"address =\" in {Letters.Settings} must begin with https://, as players write it behind --server.");
        return new MailSettings(
            Demand("server"), port, values.GetValueOrDefault("user", ""), values.GetValueOrDefault("password", ""), from.Address,
            values.GetValueOrDefault("name", "Marzel Match"), address);
    }

    /// <summary>No log gets the password by writing all of it down.</summary>
    public override string ToString() => $"{Server}:{Port}";
}
