using Orvane.Core.QLogger;

namespace Orvane.Qkit.Services.Log;

/// <summary>Chooses by chance, so that what many have to tell doesn't drown the rest.</summary>
public class LogSampler(LogSettings settings)
{
    private const int AllOfThem = 100;

    public static bool Chooses(int ofHundred) => Random.Shared.Next(AllOfThem) < ofHundred;

    public virtual bool Chooses(LogLevel level, string loggerName) => Chooses(settings.SampleRate);
}
