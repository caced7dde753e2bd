/*
 * Reports how a currency transaction ended, with the transaction itself as a nested object. In the
 * JSON read by Parse, name, amount and comment lie flat beside the result's own members, so they
 * are gathered in locals and joined into Transaction once the whole object has been read.
 */
using Orvane.Core.JsonUtil;

namespace Orvane.Qkit.Services.Guilds;

public sealed class GuildCurrencyTransactionResult : GuildRecord
{
    public long TransactionId { get; private set; }
    public DateTime TransactionDate { get; private set; }
    public bool Applied { get; private set; }
    public GuildCurrencyTransaction? Transaction { get; private set; }
    public int ResultingBalance { get; private set; }

    public static GuildCurrencyTransactionResult? Parse(string json) => Parse(new JsonReader(json));

    public static GuildCurrencyTransactionResult? Parse(JsonReader reader)
    {
        // The callback captures these locals, since the keys can come in any order and
        // GuildCurrencyTransaction can't be changed from here once it is built. Missing keys leave
        // null or 0.
        string? name = null, comment = null;
        var amount = 0;
        var read = GuildJson.ReadRecord<GuildCurrencyTransactionResult>(reader, (result, key, value) =>
        {
            switch (key)
            {
                case "transactionId": result.TransactionId = value.ReadLongText(); break;
                case "transactionDate": result.TransactionDate = value.ReadMilliseconds(); break;
                case "applied": result.Applied = value.ReadFlag(); break;
                case "resultingBalance": result.ResultingBalance = value.ReadNumber(); break;
                case "name": name = value.ReadText(); break;
                case "amount": amount = value.ReadNumber(); break;
                // Null is accepted here, whereas ReadText would throw, as it does for name.
                case "comment": comment = value.ReadString()?.ToString(); break;
                default: value.IgnoreObject(); break;
            }
        });
        // read is null for a JSON null; otherwise Transaction is set even if none of its three
        // keys came.
        if (read != null) read.Transaction = new GuildCurrencyTransaction(name, amount, comment);
        return read;
    }

    protected override void WriteMembers(JsonFragment fragment)
    {
        fragment.Put("transactionId", TransactionId.ToString(System.Globalization.CultureInfo.InvariantCulture));
        fragment.PutRecord("transaction", Transaction);
        fragment.Put("applied", Applied);
        fragment.Put("resultingBalance", ResultingBalance);
    }
}
