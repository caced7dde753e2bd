using System.Globalization;
using System.Net;

namespace Orvane.Serving;

/// <summary>What can be written behind ./play --serve.</summary>
public sealed class ServerOptions
{
    public const string Help = """
        ./play --serve PORT [options]
          --folder FOLDER       keeps there what the players have
          --address ADDRESS     answers there instead of only on this machine; needs a certificate
          --certificate FILE    certificate and key in one PEM file: the server speaks HTTPS then
        """;

    public int Port { get; private set; }

    public string Folder { get; private set; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "MarzelMatch", "server");

    public IPAddress Address { get; private set; } = IPAddress.Loopback;
    public string? Certificate { get; private set; }

    /// <exception cref="FormatException">With a sentence that says what is wrong.</exception>
    public static ServerOptions Read(string[] words)
    {
        var options = new ServerOptions();
        for (var i = 0; i < words.Length; i++)
        {
            var word = words[i];
            string Next() => ++i < words.Length && !words[i].StartsWith("--", StringComparison.Ordinal) ? words[i] : throw new FormatException($"{word} wants something behind it.\n{Help}");
            switch (word)
            {
                case "--serve":
                    options.Port = int.TryParse(Next(), NumberStyles.None, CultureInfo.InvariantCulture, out var port) && port is > 0 and < 65535
                        ? port
                        : throw new FormatException("--serve wants a port from 1 to 65534: the next one is taken, too.");
                    break;
                case "--help" or "-h": throw new FormatException(Help);
                case "--folder": options.Folder = Next(); break;
                case "--certificate": options.Certificate = Next(); break;
                case "--address":
                    options.Address = IPAddress.TryParse(Next(), out var address) ? address : throw new FormatException($"--address wants an address of this machine, such as 0.0.0.0 for all of them, not {words[i]}.");
                    break;
                default: throw new FormatException($"{word} is no option.\n{Help}");
            }
        }

        if (options.Port == 0) throw new FormatException(Help);
        if (!IPAddress.IsLoopback(options.Address) && options.Certificate == null)
            throw new FormatException("Beyond this machine everybody on the way could read the players' tokens: --address needs a --certificate.");
        return options;
    }
}
