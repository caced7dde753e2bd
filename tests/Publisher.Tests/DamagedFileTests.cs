using System.Text;
using Orvane.Core.JsonUtil;
using Orvane.Publishing;
using Xunit;

namespace Tests;

/// <summary>The publisher's file is damaged; those who had an account there go on.</summary>
public sealed class DamagedFileTests : IDisposable
{
    private static readonly DateTime Now = new(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    private readonly string _folder = Directory.CreateTempSubdirectory("damaged-publisher").FullName;

    private string File => Path.Combine(_folder, "publisher.db");

    public void Dispose() => Directory.Delete(_folder, true);

    /// <summary>Cut off while the old file is set aside: "file" is still there, or only the mark that it is damaged.</summary>
    [Theory]
    [InlineData("publisher.db")]
    [InlineData("publisher.db", "publisher.db-damaged")]
    [InlineData("publisher.db-damaged")]
    public void NobodyGetsTheNumberOfSomebodyElse(params string[] left)
    {
        string first;
        using (var publisher = Open()) first = Register(publisher);
        System.IO.File.Move(File, File + ".damaged-20260401-120000");
        foreach (var file in left) System.IO.File.WriteAllText(Path.Combine(_folder, file), "no database at all");
        using (var publisher = Open()) Assert.NotEqual(first, Register(publisher));
        Assert.False(System.IO.File.Exists(File + "-damaged"));
        using (var publisher = Open())
        {
            Assert.Equal(200, Ask(publisher, "auth/issueToken", new JsonMap { ["qid"] = first, ["userId"] = "u" + first, ["password"] = "a password" }).Status);
            Assert.NotEqual(first, Register(publisher));
        }
    }

    private Publisher Open() => Publisher.Open(File, static () => Now, static _ => { });

    private static string Register(Publisher publisher) =>
        (string)PublisherTest.Read(Ask(publisher, "auth/registerDevice", new JsonMap { ["snid"] = 24, ["password"] = "a password" }))["qid"];

    private static PublisherReply Ask(Publisher publisher, string target, JsonMap body) =>
        publisher.Answer(new PublisherRequest("POST", target, null, Encoding.UTF8.GetBytes(Json.Serialize(body)!)));
}
