using System.Globalization;
using System.Net;
using Orvane.Publishing;

namespace Orvane.Serving;

/// <summary>What can be written behind ./play --serve.</summary>
public sealed class ServerOptions
{
    public const string Help = """
        ./play --serve PORT [options]
          --folder FOLDER       keeps there what the players have
          --address ADDRESS     answers there instead of only on this machine; needs a certificate
          --proxy ADDRESS       the server before this one, on this machine: it says in X-Forwarded-For who calls
          --certificate FILE    certificate and key in one PEM file, the chain behind them: the server speaks HTTPS then

        Beside a server that runs, or without one, each with the same --folder:
        ./play --serve --find TEXT                   messages and names with that text in them
        ./play --serve --show PLAYER TEXT            what his saved game says of it: Details, gold, GoldenTicket
        ./play --serve --telephones                  the numbers that players have left for you, or how to ask for them
        ./play --serve --complaints                  what players complain about and what is still there
        ./play --serve --silence PLAYER HOURS        he reads along, and writes nothing; 0 lets him speak again
        ./play --serve --questions                   what players have asked the help, until it is answered
        ./play --serve --answer NUMBER TEXT          as --questions names it; he reads it in his game
        ./play --serve --tell TEXT [REWARDS]         on the desktop of who has put the game away; a press brings the rewards
        ./play --serve --remove message TALK NUMBER  as --find names it; it goes from all screens
        ./play --serve --remove name NAME            of a player or a squad; the game behind it stays
        ./play --serve --remove computer NUMBER      from the player who also plays there; as --find names it
        ./play --serve --remove player NUMBER        with all he has on this server; the game on his computer stays
        ./play --serve --letter FILE                 goes by mail to all who want letters
        ./play --serve --letters                     how many have left, and how many wait
        ./play --serve --copy FOLDER                 everything, as it is now: another server can go on from there
        """;

    public int Port { get; private set; }

    public string Folder { get; private set; } =
        Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "MarzelMatch", "server");

    public IPAddress Address { get; private set; } = IPAddress.Loopback;
    public string? Certificate { get; private set; }

    /// <summary>Whom we believe where a call comes from.</summary>
    public IPAddress? Proxy { get; private set; }

    /// <summary>What is to be done in place of serving; null for that.</summary>
    public Func<Caretaker, string>? Errand { get; private set; }

    /// <exception cref="FormatException">With a sentence that says what is wrong.</exception>
    public static ServerOptions Read(string[] words)
    {
        var options = new ServerOptions();
        for (var i = 0; i < words.Length; i++)
        {
            var word = words[i];
            string Next() =>
                ++i < words.Length && !words[i].StartsWith("--", StringComparison.Ordinal)
                    ? words[i]
                    : throw new FormatException($"{word} wants something behind it.\n{Help}");
            switch (word)
            {
                case "--serve" when i + 1 < words.Length && words[i + 1].StartsWith("--", StringComparison.Ordinal): break; // an errand
                case "--serve":
                    options.Port = int.TryParse(Next(), NumberStyles.None, CultureInfo.InvariantCulture, out var port) && port is > 0 and < 65535
                        ? port
                        : throw new FormatException("--serve wants a port from 1 to 65534: the next one is taken, too.");
                    break;
                case "--help" or "-h": throw new FormatException(Help);
                case "--folder": options.Folder = Next(); break;
                case "--find": var text = Next(); options.Errand = caretaker => caretaker.Find(text); break;
                case "--show": var (player, what) = (Next(), Next()); options.Errand = caretaker => caretaker.Show(player, what); break;
                case "--complaints": options.Errand = static caretaker => caretaker.ShowComplaints(); break;
                case "--silence": var (rude, hours) = (Next(), Next()); options.Errand = caretaker => caretaker.Silence(rude, hours); break;
                case "--questions": options.Errand = static caretaker => caretaker.ShowQuestions(); break;
                case "--answer": var (question, answer) = (Next(), Next()); options.Errand = caretaker => caretaker.AnswerQuestion(question, answer); break;
                case "--tell":
                    var (said, gift) = (Next(), i + 1 < words.Length && !words[i + 1].StartsWith("--", StringComparison.Ordinal) ? words[++i] : "");
                    options.Errand = caretaker => caretaker.Tell(said, gift);
                    break;
                case "--telephones": options.Errand = static caretaker => caretaker.ShowTelephones(); break;
                case "--letter": var letter = Next(); options.Errand = caretaker => caretaker.WriteLetter(letter); break;
                case "--letters": options.Errand = static caretaker => caretaker.ShowLetters(); break;
                case "--copy": var target = Next(); options.Errand = caretaker => caretaker.CopyTo(target); break;
                case "--remove": options.Errand = ReadRemoval(Next(), Next); break;
                case "--certificate": options.Certificate = Next(); break;
                case "--proxy":
                    options.Proxy = IPAddress.TryParse(Next(), out var proxy) && IPAddress.IsLoopback(proxy)
                        ? proxy
                        : throw new FormatException($"--proxy wants the address at which the proxy on this machine calls, such as 127.0.0.1, not {words[i]}.");
                    break;
                case "--address":
                    options.Address = IPAddress.TryParse(Next(), out var address)
                        ? address
                        : throw new FormatException($"--address wants an address of this machine, such as 0.0.0.0 for all of them, not {words[i]}.");
                    break;
                default: throw new FormatException($"{word} is no option.\n{Help}");
            }
        }

        if (options.Errand != null) return options;
        if (options.Port == 0) throw new FormatException(Help);
        if (!IPAddress.IsLoopback(options.Address) && options.Certificate == null)
            throw new FormatException("Beyond this machine everybody on the way could read the players' tokens: --address needs a --certificate.");
        return options;
    }

    private static Func<Caretaker, string> ReadRemoval(string what, Func<string> next)
    {
        var first = next();
        switch (what)
        {
            case "message": var number = next(); return caretaker => caretaker.RemoveMessage(first, number);
            case "name": return caretaker => caretaker.RemoveName(first);
            case "computer": return caretaker => caretaker.RemoveComputer(first);
            case "player": return caretaker => caretaker.RemovePlayer(first);
            default: throw new FormatException($"--remove takes away a message, a name, a computer or a player, not a {what}.");
        }
    }
}
