using System.Collections;
using Xunit;

namespace Tests;

public class SaveContainerTests
{
    [Fact]
    public void ASectionIsWrittenInTheOrderOfItsMaking()
    {
        var list = new BlobSaveList { 1.5f, "x", (string?)null };
        var section = new BlobSaveDictionary { { "b", 1 }, { "a", ulong.MaxValue }, { "list", list }, { "flag", true }, { "whole", 2f } };
        list.Add(false); // held by reference
        Assert.Equal("""{"b":1,"a":18446744073709551615,"list":[1.5,"x",null,false],"flag":true,"whole":2}""", Json.Serialize(section));
        Assert.Throws<ArgumentException>(() => section.Add("b", "again"));
        Assert.Equal(1, ((IDictionary)section)["b"]);
        Assert.Throws<InvalidOperationException>(((IDictionary)section).Clear);
        Assert.Throws<InvalidOperationException>(() => ((IList)list).Remove("x"));
    }

    [Fact]
    public void ADeepCopySharesNothingWithTheGame()
    {
        var counts = new List<int> { 1, 2 };
        var section = new BlobSaveDictionary();
        section.AddObject("live", new Dictionary<string, object> { ["counts"] = counts, ["own"] = new Saver() }, deepCopy: true);
        counts.Add(3);
        Assert.Equal("""{"live":{"counts":[1,2],"own":{"lives":5}}}""", Json.Serialize(section));
    }

    public static TheoryData<object, bool, string> Refused => new()
    {
        { 'c', true, "key=k deepCopy=True object=c" },
        { DayOfWeek.Friday, false, "key=k deepCopy=False object=Friday" },
        { new[] { 1 }, false, "key=k deepCopy=False" },
        { new Dictionary<string, object> { ["s"] = new HashSet<int>() }, true, "key=s deepCopy=True" },
    };

    [Theory]
    [MemberData(nameof(Refused))]
    public void WhatASaveCannotHoldIsRefusedByName(object value, bool deepCopy, string named)
    {
        var section = new BlobSaveDictionary();
        var refusal = Assert.Throws<NotSupportedException>(() => section.AddObject("k", value, deepCopy)).Message;
        Assert.StartsWith("You may only use BlobSaveDictionary, BlobSaveList, string, bool, null, or a numeric primitive type.", refusal);
        Assert.Contains(named, refusal);
        Assert.Throws<InvalidCastException>(() => section.AddObject("k", new Dictionary<int, int> { [1] = 1 }, true));
        Assert.Empty(section);
    }

    private sealed class Saver : IUserBlobCallbacks2
    {
        public BlobSaveDictionary GetBlobDataToSave() => new() { { "lives", 5 } };
        public void RestoreFromBlobData(JsonMap data) { }
    }
}
