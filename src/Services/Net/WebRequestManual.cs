/*
 * Ends a request with a result that its holder supplies. Send, the two setters and HoldCompletion
 * each call Deliver, which acts only once the request is sent, has a result and isn't held, so
 * these may come in any order.
 */
namespace Orvane.Qkit.Net;

/// <summary>Goes nowhere: whoever holds it says what comes of it, before it is sent or afterwards.</summary>
public sealed class WebRequestManual(Action<WebRequestBase>? rewriteHook = null) : WebRequestBase
{
    private readonly TaskCompletionSource<WebResult> _end = new();
    private WebResult? _result;
    private bool _holdCompletion;

    public override bool HoldCompletion
    {
        get => _holdCompletion;
        set
        {
            _holdCompletion = value;
            Deliver();
        }
    }

    public override Task<WebResult> Send()
    {
        if (!HasSent)
        {
            Begin(rewriteHook);
            TellStart();
            Deliver();
        }

        return _end.Task;
    }

    public void SetSuccess(IWebResponse response) => End(new WebResult(this, response));

    public void SetError(bool isRetryable, WebError error, string message) => End(new WebResult(this, null, isRetryable, error, message));

    private void End(WebResult result)
    {
        // The first result stays; a later SetSuccess or SetError changes nothing.
        _result ??= result;
        Deliver();
    }

    private void Deliver()
    {
        if (_result == null || _end.Task.IsCompleted || !HasSent || _holdCompletion) return;
        // Handlers are told before the task completes, so they hear the result ahead of whoever
        // awaits Send.
        TellEnd(_result);
        _end.SetResult(_result);
    }
}
