/*
 * Wraps a guild's number in a value type whose constructors demand a positive number. The default
 * value has Value 0 and runs neither constructor, which is how none arises. Equality, hash code
 * and operators all rest on Value.
 */
using System.Globalization;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>A guild; 0 is none.</summary>
public readonly struct GuildId : IEquatable<GuildId>
{
    public GuildId(long guildId)
    {
        Preconditions.True(guildId > 0, "guildId > 0");
        Value = guildId;
    }

    /// <summary>
    /// Surrounding blanks and a leading sign are accepted, so " +42 " gives 42, while "0", "-5" and
    /// null fail a check.
    /// </summary>
    public GuildId(string? text)
    {
        if (!long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number))
            Preconditions.True(false, "unable to parse '{0}' as long", text ?? "");
        else Preconditions.True(number > 0, "guildId > 0");
        Value = number;
    }

    public long Value { get; }

    public override string ToString() => Value.ToString(CultureInfo.InvariantCulture);
    public override int GetHashCode() => Value.GetHashCode();
    public override bool Equals(object? other) => other is GuildId id && Equals(id);
    public bool Equals(GuildId other) => Value == other.Value;

    public static bool operator ==(GuildId one, GuildId other) => one.Value == other.Value;
    public static bool operator !=(GuildId one, GuildId other) => one.Value != other.Value;
}
