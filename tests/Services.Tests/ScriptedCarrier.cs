using System.Text;
using Orvane.Qkit.Net;

namespace Tests;

/// <summary>Brings the answers that a test has written down, in their order, each in the frame after it was asked for.</summary>
internal sealed class ScriptedCarrier
{
    public Queue<Reply> Answers { get; } = [];
    public List<Question> Questions { get; } = [];

    public IOstelWebRequestProxy Create() => new Proxy(this);

    public void Answer(int status = 200, string? text = "{}", string? error = null, params (string Name, string Value)[] headers) =>
        Answers.Enqueue(
            new Reply(status, text, error,
                headers.ToDictionary(static header => header.Name, static header => header.Value, StringComparer.OrdinalIgnoreCase)));

    internal sealed record Reply(int Status, string? Text, string? Error, Dictionary<string, string> Headers);

    internal sealed record Question(string Verb, string Url, byte[]? Body, Dictionary<string, string> Headers);

    private sealed class Proxy(ScriptedCarrier carrier) : IOstelWebRequestProxy
    {
        private readonly Dictionary<string, string> _headers = [];
        private string _url = "";
        private string _verb = "";
        private Reply? _answer;

        public byte[]? downloadHandler => _answer?.Text is { } text ? Encoding.UTF8.GetBytes(text) : null;
        public byte[]? uploadHandler { get; set; }
        public float uploadProgress => 0;
        public float downloadProgress => 0;
        public long responseCode => _answer?.Status ?? 0;
        public string? error => _answer?.Error;
        public bool isDone => _answer != null;
        public int timeout { get; set; }
        public bool IsTimedOut => false;

        public void InitializeOstelWebRequestProxy(string url, string verb) => (_url, _verb) = (url, verb);
        public Dictionary<string, string>? GetResponseHeaders() => _answer?.Headers;
        public void SetRequestHeader(string name, string value) => _headers[name] = value;

        public void Send()
        {
            carrier.Questions.Add(new Question(_verb, _url, uploadHandler, _headers));
            carrier.Answers.TryDequeue(out _answer);
        }

        public void Dispose()
        {
        }
    }
}
