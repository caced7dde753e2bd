using System.Globalization;
using System.Runtime.InteropServices;
using Orvane.Publishing;
using Orvane.Serving;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
try
{
    var options = ServerOptions.Read(args);
    if (options.Errand is { } errand)
    {
        using var caretaker = new Caretaker(options.Folder, static () => DateTime.UtcNow);
        Console.WriteLine(errand(caretaker));
        return 0;
    }

    await using var server = new PublisherServer(options);
    await server.Start();
    var end = new TaskCompletionSource();
    using var interruption = PosixSignalRegistration.Create(PosixSignal.SIGINT, Leave);
    using var shutdown = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Leave);
    new Watch(Console.WriteLine).Tell($"Ready: {server.Url} keeps what its players have in {options.Folder}. Ctrl+C ends it.");
    await end.Task;
    return 0;

    void Leave(PosixSignalContext context)
    {
        context.Cancel = true;
        end.TrySetResult();
    }
}
catch (Exception error) when (error is FormatException or IOException or Microsoft.Data.Sqlite.SqliteException or UnauthorizedAccessException
    or System.Security.Cryptography.CryptographicException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
