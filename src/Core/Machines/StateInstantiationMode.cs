namespace Orvane.Core.Util;

public enum StateInstantiationMode
{
    /// <summary>One object a state class, made at its first entry.</summary>
    Singleton = 0,

    /// <summary>A new object at every entry.</summary>
    PerTransition = 1,
}
