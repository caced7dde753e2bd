using System.Text;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Storage;
using Stage.Tests;
using Xunit;

namespace Tests;

public class StorageServiceTests : StageTest
{
    private const string Present = "Post save.Cannot create.Data present.";

    private static BlobId _id = new(new Pid(5), "a/b");

    private readonly ScriptedCarrier _carrier = new();
    private readonly StorageService _storage;

    public StorageServiceTests()
    {
        var web = new OstelWebClient(new NetSettings.Builder().Build()) { CreateOstelWebRequestProxy = _carrier.Create };
        var settings = new ServicesSettings.Builder { OrvaneAppId = "7", OrvaneServiceUrl = "http://here/" }.Build();
        _storage = new StorageService(new ServiceClient(web, settings), settings);
    }

    [Fact]
    public void ASaveNamesTheVersionThatItReplaces()
    {
        _storage.SaveBlob(_id, "text", null, false, null, true);
        _storage.SaveBlob(_id, "text", new Cas(3), true, 60, false);
        Assert.Equal("""PUT http://here/storage/v1/app/7/blob/a%2Fb/user/5 {"payload":{"create-on-null":"true","ttl":0,"value":"text","cas":""}}""", Say(0));
        Assert.Equal(
            """PUT http://here/storage/v1/app/7/privateBlob/a%2Fb/user/5 {"payload":{"create-on-null":"false","ttl":60,"value":"text","cas":"3"}}""", Say(1));
    }

    [Theory]
    [InlineData(200, """{"status_code":"1.0","data":{"cas":4}}""", "4")]
    [InlineData(409, """{"status_code":"0.0","error_data":{"reason":"Post save.Cannot create.Data present."}}""", "CasMismatch " + Present)]
    [InlineData(200, """{"status_code":"0.0","error_data":{"deleteWithCas":"Incorrect CAS"}}""", "CasMismatch ")]
    [InlineData(200, """{"status_code":"0.0","error_data":{"reason":"Who knows"}}""", "Unknown Who knows")]
    [InlineData(200, """{"status_code":"1.0"}""", "InternalError Could not deserialize standard storage response.")]
    [InlineData(200, "5", "InternalError Could not deserialize standard storage response.")]
    public void WhatTheStoreAnswersIsRead(int status, string entry, string expected)
    {
        Answer(entry, status);
        var result = End(_storage.SaveBlob(_id, "text", null, false, null, true));
        Assert.Equal(expected, result.IsSuccessful ? result.Cas.ToString() : $"{result.ErrorValue} {result.ErrorInfo!.Message}");
    }

    [Fact]
    public void AnUnchangedBlobBringsNoText()
    {
        Answer("""{"status_code":"1.1","data":{"cas":4}}""");
        var blob = End(_storage.GetBlob(_id, BlobType.Regular, new Cas(4))).Blob!;
        Assert.Equal(("", new Cas(4), false), (blob.Blob, blob.Cas, blob.IsBlobChanged));
        Assert.EndsWith("/user/5?if-cas-differ=4", _carrier.Questions[0].Url);
    }

    [Fact]
    public void EveryPlayerNeedsAnAnswer()
    {
        Answer("""{"status_code":"0.0","error_data":{"reason":"No data."}}""");
        var one = End(_storage.GetBlobs([new Pid(5)], "a/b", true, true));
        Assert.Equal(StorageError.DoesNotExist, one.Blobs[_id].ErrorValue);
        Answer("""{"status_code":"1.0","data":{"blob":"x"}}""");
        var two = End(_storage.GetBlobs([new Pid(5), new Pid(6)], "a/b", true, true));
        Assert.Equal((StorageError.InternalError, 0), (two.ErrorValue, two.Blobs.Count));
    }

    [Fact]
    public void WhatCanNotBeIsNeverAsked()
    {
        Assert.Equal(StorageError.NegativeInitialValue, End(_storage.CreateIncrementBlob(_id, BlobType.Increment, -1)).ErrorValue);
        Assert.Equal("increments parameter cannot be longer than pids parameter", End(_storage.IncrementBlobs([new Pid(5)], "x", [1, 2])).ErrorInfo!.Message);
        Assert.Contains("No user session set", End(_storage.AppendToBlobs("x", [new Pid(5)], "text", false)).ErrorInfo!.Message);
        Assert.Empty(_carrier.Questions);
    }

    private void Answer(string entry, int status = 200) =>
        _carrier.Answer(status, "{\"data\":{\"a/b\":{\"5\":" + entry + "}}}", status == 200 ? null : $"HTTP/1.1 {status} Refused");

    private static T End<T>(Task<T> call)
    {
        Tick(3);
        Assert.True(call.IsCompleted);
        return call.Result;
    }

    private string Say(int call) => $"{_carrier.Questions[call].Verb} {_carrier.Questions[call].Url} {Encoding.UTF8.GetString(_carrier.Questions[call].Body!)}";
}
