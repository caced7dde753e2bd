/*
 * Describes one change of a currency by name, amount and optional comment. It is either built from
 * its values, as GuildCurrencyTransactionResult does, or read through Parse; the private setters
 * keep it fixed afterwards.
 */
using Orvane.Core.JsonUtil;

namespace Orvane.Qkit.Services.Guilds;

public sealed class GuildCurrencyTransaction : GuildRecord
{
    /// <summary>
    /// GuildJson.ReadRecord needs this constructor for its new() constraint; a record made this way
    /// starts with Amount 0 and null texts.
    /// </summary>
    public GuildCurrencyTransaction()
    {
    }

    public GuildCurrencyTransaction(string? name, int amount, string? comment = null)
    {
        Name = name;
        Amount = amount;
        Comment = comment;
    }

    public string? Name { get; private set; }
    public int Amount { get; private set; }
    public string? Comment { get; private set; }

    public static GuildCurrencyTransaction? Parse(string json) => Parse(new JsonReader(json));

    public static GuildCurrencyTransaction? Parse(JsonReader reader) => GuildJson.ReadRecord<GuildCurrencyTransaction>(
        reader, static (transaction, key, value) =>
        {
            switch (key)
            {
                case "name": transaction.Name = value.ReadText(); break;
                case "amount": transaction.Amount = value.ReadNumber(); break;
                case "comment": transaction.Comment = value.ReadText(); break;
                default: value.IgnoreObject(); break;
            }
        });

    protected override void WriteMembers(JsonFragment fragment)
    {
        fragment.Put("name", Name);
        fragment.Put("amount", Amount);
        // Parse throws on a null comment but accepts a missing one, so null must be left out.
        if (Comment != null) fragment.Put("comment", Comment);
    }
}
