using System.Globalization;
using System.Text;

namespace Orvane.Publishing;

/// <summary>A small page for somebody without the game at hand. It loads nothing, and tells nobody where he comes from.</summary>
internal static class BrowserPage
{
    /// <param name="content">What others have written is encoded already.</param>
    public static PublisherReply Write(string title, string content, string language = "en") => new(200,
        Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture, $$"""
        <!doctype html><html lang="{{language}}"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>{{title}}</title>
        <style>body { font: 1.1rem/1.5 sans-serif; max-width: 34rem; margin: 3rem auto; padding: 0 1rem; color: #43305c; background: #f6eddc } button { font: inherit; padding: .6rem 1.4rem }</style>
        <h1>{{title}}</h1>{{content}}</html>
        """)))
    {
        Headers =
        {
            ["Content-Type"] = "text/html; charset=utf-8",
            ["Referrer-Policy"] = "no-referrer",
            ["Cache-Control"] = "no-store",
            ["Content-Security-Policy"] = "default-src 'none'; style-src 'unsafe-inline'; form-action 'self'; frame-ancestors 'none'"
        },
    };
}
