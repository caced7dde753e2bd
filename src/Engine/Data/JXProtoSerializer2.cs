using MarzelMatch.Data;

/// <summary>
/// Reads data files: a map from ids to records, each nested under the number of its kind. Anything wrong in a file
/// spoils the whole of it.
/// </summary>
public class JXProtoSerializer2
{
    /// <exception cref="WireException">The bytes are no database.</exception>
    public ProtoDatabase Deserialize(Stream stream)
    {
        if (stream is MemoryStream memory && memory.TryGetBuffer(out var bytes)) return Deserialize(bytes.AsSpan((int)memory.Position));
        var copy = new MemoryStream();
        stream.CopyTo(copy);
        return Deserialize(copy.GetBuffer().AsSpan(0, (int)copy.Length));
    }

    public ProtoDatabase Deserialize(ReadOnlySpan<byte> bytes)
    {
        var reader = new WireReader(bytes);
        var database = new ProtoDatabase();
        while (reader.NextField() is var number and not 0)
        {
            if (number == 1) database.datas = ReadRecords(ref reader);
            else reader.Skip();
        }

        return database;
    }

    /// <summary>The same records as bytes; the content builder makes the data files with it.</summary>
    public static byte[] Serialize(IEnumerable<ProtoData> records)
    {
        var file = new WireWriter();
        foreach (var record in records)
        {
            file.WriteMessage(1, entry =>
            {
                entry.WriteString(1, record.id);
                entry.WriteMessage(2, message => WriteNested(message, record.GetType(), fields => RecordSchema.Of(record.GetType()).Write(fields, record)));
            });
        }

        return file.ToArray();
    }

    private static Dictionary<string, ProtoData> ReadRecords(ref WireReader reader)
    {
        var records = new Dictionary<string, ProtoData>(reader.CountRun(1));
        do
        {
            string? id = null;
            ProtoData? record = null;
            var outerEnd = reader.Enter();
            while (reader.NextField() is var number and not 0)
            {
                if (number == 1) id = reader.ReadString();
                else if (number == 2) record = ReadRecord(ref reader);
                else reader.Skip();
            }

            reader.Leave(outerEnd);
            if (id == null) throw new WireException("A record without an id");
            if (record == null) throw new WireException($"The id \"{id}\" has no record");
            if (!records.TryAdd(id, record)) throw new WireException($"The id \"{id}\" comes twice");
        }
        while (reader.Continues(1));
        return records;
    }

    /// <summary>A kind that this program doesn't know yet gives a plain record.</summary>
    private static ProtoData ReadRecord(ref WireReader reader)
    {
        ProtoData? record = null;
        var outerEnd = reader.Enter();
        while (reader.NextField() is var number and not 0)
        {
            if (RecordSchema.OfTopKind(number) is { } kind) record = (ProtoData)kind.ReadNested(ref reader);
            else reader.Skip();
        }

        reader.Leave(outerEnd);
        return record ?? new ProtoData();
    }

    /// <summary>A derived kind stands within its base kind.</summary>
    private static void WriteNested(WireWriter writer, Type kind, Action<WireWriter> write)
    {
        var mark = RecordSchema.Of(kind).Mark ?? throw new ArgumentException($"{kind.Name} doesn't stand on its own");
        if (mark.BaseType == typeof(ProtoData)) writer.WriteMessage(mark.Tag, write);
        else WriteNested(writer, mark.BaseType, outer => outer.WriteMessage(mark.Tag, write));
    }
}
