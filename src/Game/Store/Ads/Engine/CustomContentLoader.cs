/*
 * Fetches content that the game draws itself and hands it over as CustomContent objects. The
 * loader makes its counterpart on the advertiser's side when it is built, and is kept in
 * ExistingLoaders so that messages can find it again. loadCustomContent only asks; the answer
 * comes later through RaiseEventForNativeMessage, which looks up the loader by the first field and
 * raises one of its events. Contents pass through CreateCustomContent on the way. Dispose ends the
 * counterpart and takes the loader out of the map.
 */
using System.Text;
using static Orvane.Ads.Engine.NativeInterface;

namespace Orvane.Ads.Engine;

/// <summary>Asks for advertisements that the game draws itself.</summary>
public sealed class CustomContentLoader : IDisposable
{
    private const char Separator = '|';
    private const char ItemSeparator = ':';

    private static WeakReferenceMap<CustomContentLoader> ExistingLoaders = new();

    private readonly NativeHandle Handle = CreateCustomContentLoader();
    private bool disposed;

    public CustomContentLoader() => ExistingLoaders.Add(Handle, this);

    public event EventHandler<ContentLoadedEventArgs>? ContentFailedToLoad;

    /// <summary>Whoever listens owns what has come.</summary>
    public event EventHandler<ContentLoadedEventArgs>? ContentLoaded;

    public event EventHandler<ClickEventArgs>? HandledClick;
    public event EventHandler<ClickEventArgs>? FailedHandleClick;

    /// <summary>For which it was asked last.</summary>
    public string? SlotName { get; private set; }

    public void loadCustomContent(string adSlotName)
    {
        SlotName = adSlotName;
        LoadCustomContent(Handle, adSlotName);
    }

    /// <summary>None when the message can't be read.</summary>
    public ContentLoadedEventArgs? CreateCustomContent(string message)
    {
        // The first two fields are the loader and the slot, and the rest are items. With
        // "7|shop|12:top:aGk=" there is one item: id 12, slot top, text "hi". With no items the
        // result is an empty array, not null.
        if (message.Split(Separator) is not [_, _, .. var items]) return null;
        List<(string LineItemId, string SlotName, string Payload)> read = [];
        foreach (var item in items)
        {
            // One unreadable item spoils the whole message. Nothing has been built by then,
            // because CustomContent objects are made only after all items are read.
            if (item.Split(ItemSeparator) is not [var id, var slot, var payload, ..] || Decode(payload) is not { } text) return null;
            read.Add((id, slot, text));
        }

        return new() { customContents = [.. read.Select(item => new CustomContent(item.LineItemId, item.SlotName, item.Payload))] };
    }

    public void Dispose()
    {
        if (disposed) return;
        disposed = true;
        DestroyCustomContentLoader(Handle);
        ExistingLoaders.Remove(Handle);
    }

    /// <returns>False when the message is for somebody else.</returns>
    internal static bool RaiseEventForNativeMessage(string name, string message)
    {
        if (name is not ("OnCustomContentLoaded" or "OnCustomContentFailedToLoad" or "OnHandledClick" or "OnFailedHandleClick")) return false;
        var fields = message.Split(Separator);
        // The name belongs to loaders alone, so the answer is true even when the loader has gone;
        // otherwise the receiver would go on to try the ads.
        if (ExistingLoaders.Get(fields[0]) is not { } loader) return true;
        switch (name, fields)
        {
            case ("OnCustomContentLoaded", [_, var slot, ..]):
                // The listener is looked for first, since it is the one that owns the contents:
                // with nobody listening, none are made.
                if (loader.ContentLoaded is { } loaded && loader.CreateCustomContent(message) is { } content)
                    loaded(loader, content with { adSlotName = slot });
                break;
            case ("OnCustomContentFailedToLoad", [_, var slot, var error, ..]):
                loader.ContentFailedToLoad?.Invoke(loader, new() { adSlotName = slot, errorMessage = error });
                break;
            // Four fields are loader, slot, line item and address. Any other number, as when an
            // address holds a '|', still raises the event, but with empty arguments.
            case ("OnHandledClick", _): loader.HandledClick?.Invoke(loader, fields.Length == 4 ? ClickEventArgs.Read(fields) : new()); break;
            case ("OnFailedHandleClick", _): loader.FailedHandleClick?.Invoke(loader, fields.Length == 5 ? ClickEventArgs.Read(fields) : new()); break;
        }

        return true;
    }

    private static string? Decode(string payload)
    {
        try
        {
            // The second true makes bad bytes throw instead of turning into replacement
            // characters, so that they end as null below.
            return new UTF8Encoding(false, true).GetString(Convert.FromBase64String(payload));
        }
        catch (Exception error) when (error is FormatException or DecoderFallbackException)
        {
            return null;
        }
    }

    public sealed record ContentLoadedEventArgs
    {
        public CustomContent[]? customContents { get; init; }
        public string? errorMessage { get; init; }
        public string? adSlotName { get; init; }
    }

    public sealed record ClickEventArgs
    {
        public string? adSlotName { get; init; }
        public string? lineItemId { get; init; }
        public string? urlString { get; init; }
        public string? errorMessage { get; init; }

        internal static ClickEventArgs Read(string[] fields) => new()
        {
            adSlotName = fields[1], lineItemId = fields[2], urlString = fields[3], errorMessage = fields.ElementAtOrDefault(4),
        };
    }
}
