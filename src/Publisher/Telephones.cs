using System.Security.Cryptography;
using System.Text;
using Orvane.Core.JsonUtil;
using Orvane.Core.Util;
using RandomNumberGenerator = System.Security.Cryptography.RandomNumberGenerator;

namespace Orvane.Publishing;

/// <summary>
/// Telephone numbers that players have left for whoever hosts the server. They lie here locked; the key stands in a text file of his, and nobody is asked
/// before it does:
/// <code>
/// telephone.txt    key = 64 digits from 0 to f
///                  gold = 50
///                  for = 2000001 2000004
/// </code>
/// Only the key has to be there. The publisher that a game brings along takes none.
/// </summary>
public sealed class Telephones(string? folder) : PublisherService
{
    internal const string Settings = "telephone.txt";

    private const string Key = "key";
    private const int LengthOfKey = 32;
    private const int LengthOfNonce = 12;
    private const int LengthOfTag = 16;
    private const int FewestDigits = 7;
    private const int LongestNumber = 20;
    private const int LongestName = 30;

    private readonly TextLines _settings = new(folder, Settings);

    public override string Tables => "CREATE TABLE IF NOT EXISTS telephones (player INTEGER PRIMARY KEY, time INTEGER, locked BLOB);";

    internal override PersonalTable[] Personal => [new("telephones", "player", "Your telephone number, locked")];

    private string Place => Path.Combine(folder ?? "", Settings);

    public override void AddRoutes(Routes routes) => routes.Post("telephone/v1/app/{app}", call =>
    {
        if (call.Request.Network == "" || ReadKey() is not { } key) throw new PublisherError(404, "telephone.closed", "Nobody here asks for a number.");
        var (number, name) = (call.Text("number").Trim(), call.Text("name").Trim());
        if (number.Length > LongestNumber
            || number.Count(char.IsAsciiDigit) < FewestDigits
            || number.Any(static sign => !char.IsAsciiDigit(sign) && sign is not ('+' or '-' or ' '))
            || name.Length is 0 or > LongestName)
            throw new PublisherError(400, "telephone.invalid", "That is no number, or nobody's.");
        var text = Json.Serialize(new JsonMap { ["number"] = number, ["name"] = name })!;
        call.Database.Run("INSERT OR REPLACE INTO telephones VALUES ($0, $1, $2)", call.Player, call.Now, Lock(key, call.Player, text));
        return PublisherReply.Done();
    });

    /// <summary>What a game hears of it, as lines of an experiment.</summary>
    internal IEnumerable<string> Describe(Call call)
    {
        if (call.Request.Network != "" && ReadKey() != null)
            yield return string.Join(" | ",
                _settings.Read().Where(static line => IsForPlayers(TextLines.Split(line, '=').Name)).Prepend("telephone: on | enabled = 1"));
        yield return "telephone: off | enabled = 0";
    }

    /// <summary>All of them, for the host's own eyes; or what he has to do first.</summary>
    internal string Show(Database database)
    {
        var known = database.Rows("SELECT player, locked FROM telephones ORDER BY time", static row => (Player: row.GetInt64(0), Locked: (byte[])row[1]));
        if (ReadKey() is not { } key)
        {
            if (_settings.Read().Any(static line => TextLines.Split(line, '=').Name == Key))
                return $"The key in {Place} isn't whole: it has {2 * LengthOfKey} digits, from 0 to 9 and from a to f.";
            return known.Count > 0 ? $"{known.Count} of your players have left a number. The key with which they were locked has to stand in {Place}."
                : $"Nobody is asked for a number. With a file {Place} your players are, once; it needs this line, and you need it for as long as you want to read what they leave:\nkey = {Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(LengthOfKey))}";
        }

        if (known.Count == 0) return "Nobody has left a number yet.";
        var read = known.ConvertAll(row => Unlock(key, row.Player, row.Locked) is { } text && Json.Deserialize(text) is JsonMap left
            ? Watch.Flatten($"player {row.Player}, {OrvaneUtil.GetOrDefault(left, "name", "")}: {OrvaneUtil.GetOrDefault(left, "number", "")}") : null);
        var closed = read.Count(static line => line == null);
        if (closed > 0) read.Add($"{closed} of {known.Count} numbers were locked with another key than the one in {Place}.");
        return string.Join('\n', read.OfType<string>());
    }

    /// <summary>All else in the file stays here: an older key that the host has kept beside the new one would open what he has copied.</summary>
    private static bool IsForPlayers(string name) => name is "gold" or "days" or "views" or "for" or "in";

    /// <summary>Null without a whole one.</summary>
    private byte[]? ReadKey()
    {
        var text = _settings.Read().Select(static line => TextLines.Split(line, '=')).FirstOrDefault(static pair => pair.Name == Key).Value;
        return text is { Length: 2 * LengthOfKey } && text.All(char.IsAsciiHexDigit) ? Convert.FromHexString(text) : null;
    }

    /// <summary>Whoever moves it to another player's row can't open it there.</summary>
    private static byte[] Lock(byte[] key, long player, string text)
    {
        var plain = Encoding.UTF8.GetBytes(text);
        var locked = new byte[LengthOfNonce + LengthOfTag + plain.Length];
        var nonce = locked.AsSpan(0, LengthOfNonce);
        RandomNumberGenerator.Fill(nonce);
        using var cipher = new AesGcm(key, LengthOfTag);
        cipher.Encrypt(
            nonce, plain, locked.AsSpan(LengthOfNonce + LengthOfTag), locked.AsSpan(LengthOfNonce, LengthOfTag), Encoding.UTF8.GetBytes(Call.Id(player)));
        return locked;
    }

    /// <summary>Null for what another key has locked.</summary>
    private static string? Unlock(byte[] key, long player, byte[] locked)
    {
        if (locked.Length < LengthOfNonce + LengthOfTag) return null;
        var plain = new byte[locked.Length - LengthOfNonce - LengthOfTag];
        using var cipher = new AesGcm(key, LengthOfTag);
        try
        {
            cipher.Decrypt(
                locked.AsSpan(0, LengthOfNonce), locked.AsSpan(LengthOfNonce + LengthOfTag), locked.AsSpan(LengthOfNonce, LengthOfTag), plain,
                Encoding.UTF8.GetBytes(Call.Id(player)));
            return Encoding.UTF8.GetString(plain);
        }
        catch (AuthenticationTagMismatchException)
        {
            return null;
        }
    }
}
