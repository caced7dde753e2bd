using System.Collections.Concurrent;

namespace Orvane.Core.QLogger;

public abstract class LoggerFactoryBase
{
    public abstract LoggerBase ForName(string name);

    /// <summary>The logger that carries the type's full name.</summary>
    public LoggerBase ForType(Type type) => ForName(type.FullName ?? type.Name);

    public LoggerBase ForType<T>() => ForType(typeof(T));
}

/// <summary>One logger a name, made on first request.</summary>
public sealed class LoggerFactory : LoggerFactoryBase
{
    private static LoggerFactoryBase? _instance;

    private readonly ConcurrentDictionary<string, Logger> _loggers = new();

    /// <summary>The program's factory; another one may take its place.</summary>
    public static LoggerFactoryBase Instance
    {
        get => _instance ??= new LoggerFactory();
        set => _instance = value;
    }

    public override LoggerBase ForName(string name) => _loggers.GetOrAdd(name, static n => new Logger(n));
}
