using Orvane.Core.JsonUtil;
using Orvane.Publishing;
using Xunit;

namespace Tests;

public class ConversationsTests : PublisherTest
{
    private readonly (string Id, string Token) _one;
    private readonly (string Id, string Token) _two;

    public ConversationsTests()
    {
        _one = Register();
        _two = Register();
        Call("create", _one, ("id", "yard"), ("accessType", "public"));
    }

    [Fact]
    public void WhatOneSaysTheOthersHearAndCount()
    {
        var heard = new List<string>();
        Publisher.Lines.Open(heard.Add, static () => { }).Receive($"5 session access_token:nat|24|1|{_two.Token} cid:273");
        Call("join", _two, ("id", "yard"));
        heard.Clear();
        Call("message", _one, ("id", "yard"), ("text", "Hello \"you\""), ("meta", new JsonMap { ["type"] = "chat" }));
        Assert.Equal("ipub type:conversation msg:{\"qid\":\"2000000\",\"creationTime\":1777636800,\"text\":\"Hello \\\"you\\\"\",\"meta\":{\"type\":\"chat\"},\"language\":\"\",\"messageID\":1,"
            + "\"type\":\"message\",\"conversationID\":\"yard\",\"actor\":\"2000000\",\"timestamp\":1777636800}", Assert.Single(heard));

        Call("message", _one, ("id", "yard"), ("text", "Again"));
        Assert.Equal("{\"2000000\":0,\"2000001\":2}", Json.Serialize(Get("unread")["unread"]));
        Call("markRead", _two, ("id", "yard"), ("messageID", 1));
        Assert.Equal("{\"2000000\":0,\"2000001\":1}", Json.Serialize(Get("unread")["unread"]));

        Call("editMessage", _two, ("id", "yard"), ("messageID", 1), ("meta", new JsonMap { ["helped"] = 1 }));
        var first = (JsonMap)((JsonMap)Get("messages")["messages"])["1"];
        Assert.Equal(("Hello \"you\"", "{\"helped\":1}"), (first["text"], Json.Serialize(first["meta"])));
    }

    [Fact]
    public void NobodyListensFromOutside()
    {
        Call("create", _one, ("id", "den"));
        Assert.Equal("conversation.error.accessDenied", Fail("get", ("ids", "den"), ("ignorePermissionChecks", true)));
        Assert.Equal("conversation.error.accessDenied", Fail("message", ("id", "den"), ("text", "Hello"), ("ignorePermissionChecks", true)));
        Assert.Equal("conversation.error.accessDenied", Fail("join", ("id", "den")));
        Assert.Equal("conversation.error.accessDenied", Fail("create", ("id", "guild_7_conversation")));
        Assert.Equal("conversation.error.objectDoesNotExist", Fail("get", ("ids", "nowhere")));
        Assert.Equal("conversation.error.objectExists", Fail("create", ("id", "den")));

        string Fail(string call, params (string, object)[] body) => Call(call, _two, body).Headers["ERROR-CATEGORY"];
    }

    private JsonMap Get(string attribute) =>
        Read(Call("get", _one, ("ids", "yard"), ("filters", new JsonMap { ["attrs"] = new JsonList { attribute } })));

    private PublisherReply Call(string name, (string Id, string Token) player, params (string Name, object Value)[] body) =>
        Ask("POST", "conversation/" + name, body.ToDictionary(static entry => entry.Name, static entry => entry.Value), player.Token);
}
