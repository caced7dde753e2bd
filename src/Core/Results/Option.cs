using System.Diagnostics.CodeAnalysis;

namespace Orvane.Core.Util;

/// <summary>A value or nothing. Two options are equal when their values are.</summary>
public readonly struct Option<T> : IEquatable<Option<T>>
{
    private Option(T value)
    {
        Value = value;
        IsSet = true;
    }

    public static Option<T> None => default;

    public static Option<T> Some(T value) => new(value);

    /// <summary>An option of the value, empty for null.</summary>
    public static Option<T> Create(T? value) => value is null ? default : new Option<T>(value);

    public bool IsSet { get; }
    public bool IsEmpty => !IsSet;

    /// <summary>The held value; the type's default when empty.</summary>
    [MaybeNull]
    public T Value { get; }

    public Option<TOther> Map<TOther>(Func<T, TOther> function) => IsSet ? Option<TOther>.Some(function(Value!)) : default;

    public T ValueOrElse(T fallback) => IsSet ? Value! : fallback;

    public bool Equals(Option<T> other) => IsSet == other.IsSet && EqualityComparer<T>.Default.Equals(Value, other.Value);
    public override bool Equals(object? obj) => obj is Option<T> other && Equals(other);
    public override int GetHashCode() => Value?.GetHashCode() ?? 0;
    public static bool operator ==(Option<T> left, Option<T> right) => left.Equals(right);
    public static bool operator !=(Option<T> left, Option<T> right) => !left.Equals(right);

    public override string ToString() => IsSet ? $"Some({Value})" : "None";
}

public static class OptionExtensions
{
    /// <summary>The first element; empty for a missing or empty sequence.</summary>
    public static Option<T> FirstOption<T>(this IEnumerable<T>? sequence)
    {
        if (sequence != null)
        {
            foreach (var item in sequence) return Option<T>.Some(item);
        }
        return default;
    }
}
