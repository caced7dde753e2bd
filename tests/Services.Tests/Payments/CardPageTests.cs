/*
 * Checks paying by card, with the test itself standing where the web page would be. The adapter
 * calls the test through IWebAPIWrapper, and each payment request or answer handed to the page
 * ends up in _calls, whose last entry the tests read. In the other direction, the test plays the
 * page by calling OnPurchaseCallback. The payments service is replaced by a scripted carrier, so
 * each HTTP status can be followed to what the game hears.
 */
using Orvane.Core.JsonUtil;
using Orvane.Core.OstelScriptHelper;
using Orvane.Core.Util;
using Orvane.Payments.IAP;
using Orvane.Payments.IAP.Impl;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Stage;
using Xunit;

namespace Tests;

/// <summary>The page that takes cards: the test answers in its place.</summary>
public class CardPageTests : PurchaseTest, IWebAPIWrapper
{
    private readonly List<string> _calls = [];
    private readonly List<string> _counts = [];
    private InAppPurchaser? _purchaser;

    /// <summary>
    /// Made on first use and then kept, so a test that needs no purchaser doesn't pay for one and
    /// others see the same one throughout.
    /// </summary>
    private InAppPurchaser Purchaser => _purchaser ??= NewPurchaser();

    [Fact]
    public void TheCardPageShowsWhoMayCharge()
    {
        var page = new StripeAdapter(NewSettings(Store.DirectPay), this);
        // The second vendor has no metadata and the third isn't even an object; neither may
        // disturb the reading of the first.
        var opened = new AdditionalPurchaseParams(null, (JsonMap)Json.Deserialize(
            """{"vendors":[{"name":"STRIPE","preferred":true,"metadata":{"zip_required":true}},{"name":"STRIPE"},5],"player_data":{"saved_cards":[{"id":"c","brand":"B","card_number":"1"}]},"product_pricing":{"total":"5 €"}}""")!);
        Assert.False(page.Initialize("o", "1|2", "", "").IsSuccessful);
        // Prompting works although Initialize has just failed, and the JSON given to Pay is what
        // the next lines take apart.
        Assert.Equal("", page.PromptForPayment(new PurchaseRequest(Gems), opened.StripeDisplayParams, "en_US", opened.Vendors));
        var shown = (JsonMap)Json.Deserialize(_calls[^1])!;
        Assert.Equal("""[{"id":"c","brand":"B","cardNumber":"1"}]""", Json.Serialize(((JsonMap)shown["user"])["savedCards"]));
        var options = (JsonMap)shown["options"];
        // The zip code is required because the vendor's metadata says so, and the email isn't
        // because nothing mentions it. STRIPE is among the vendors and BRAINTREE is not, hence
        // true and false for the two isAuthorized values.
        Assert.Equal(
            (true, false, true, false),
            (options["isZipRequired"], options["isEmailRequired"], options["isAuthorized"], ((JsonMap)shown["braintree"])["isAuthorized"]));
    }

    [Theory]
    [InlineData(200, """{"status":true,"transaction":{"transaction_identifier":"T"}}""", "paid ", "")]
    [InlineData(201, """{"status":true}""", "pending", "")]
    [InlineData(202, """{"payment_intent_client_secret":"secret"}""", "", "secret")] // the bank wants to know who it is
    [InlineData(402, "{}", "failed StripePurchaseFailed", "")]
    public void ACardIsChargedWhenThePageSaysSo(int status, string text, string heard, string answer)
    {
        var carrier = new ScriptedCarrier();
        var client = new ServiceClient(new OstelWebClient(new NetSettings.Builder().Build()) { CreateOstelWebRequestProxy = carrier.Create }, Settings);
        // The scripted client never logs in, so it borrows the session of the signed-in player.
        client.SetSession(Player.Session);
        var settings = NewSettings(Store.DirectPay);
        // The service from Parts is dropped, since this test needs one that speaks through the
        // carrier.
        var (_, tracker, catalog) = Parts(settings);
        var store = new StripeStore(
            settings, new InAppPurchaseService(client, settings), tracker, new StripeAdapter(settings, this), Purchaser, Repository, catalog);
        // Set so that the check below can see the purchase leave full screen to make room for the
        // page.
        Screen.IsFullScreen = true;
        var purchase = store.Purchase(new PurchaseRequest(new PurchasableItem(Gems)), new AdditionalPurchaseParams(null, []));
        Assert.Equal((false, "direct_pay saved_cc FALSE, direct_pay email_field_filled TRUE"), (Screen.IsFullScreen, string.Join(", ", _counts)));
        // Four answers are laid ready because a failure is tried again: 402 uses up all four, a
        // status below 400 only the first.
        for (var attempt = 0; attempt < 4; attempt++) carrier.Answer(status, text, status < 400 ? null : $"HTTP/1.1 {status}");
        // The page hands over its card id "card", which has to arrive in the request as
        // braintree_nonce because the vendor is BRAINTREE.
        store.OnPurchaseCallback(Answer("""{"id":"card","requestId":"R","productId":"shop.gems","vendor":"BRAINTREE"}"""));
        // The task ends as soon as the page has answered; what became of the charge is checked
        // through Heard after the wait.
        Assert.True(purchase.IsCompleted);
        Wait(10);
        Assert.Equal((heard, answer), (string.Join(", ", Heard), _calls[^1]));
        Assert.Equal(status < 400 ? 1 : 4, carrier.Questions.Count);
        Assert.Contains("\"braintree_nonce\":\"card\"", System.Text.Encoding.UTF8.GetString(carrier.Questions[0].Body!));
    }

    string? IWebAPIWrapper.InitializeCallbackBridge(string callbackObject, string callbacks, string delimiter) => "";
    string? IWebAPIWrapper.InitializeStore(string? staticFilesRootUrl, string? publishableKey) => "";
    void IWebAPIWrapper.DeleteCardCallback(string? json) => _calls.Add(json ?? "");

    /// <summary>
    /// A missing secret is noted as an empty string, so the expected answer "" covers it, while
    /// status 202 must bring "secret" here.
    /// </summary>
    string? IWebAPIWrapper.HandlePurchaseResponse(string? clientSecret)
    {
        _calls.Add(clientSecret ?? "");
        return "";
    }

    string? IWebAPIWrapper.Pay(string json)
    {
        _calls.Add(json);
        return "";
    }

    /// <summary>
    /// Disposal leaves an entry too, so a page closed too early would hide the secret that the test
    /// expects last.
    /// </summary>
    void IWebAPIWrapper.Dispose() => _calls.Add("");

    private static PassthroughDataRepository Repository => new(new FileIOService(), "card_page");
    private static PluginCallbackResult Answer(string json) => new("1", json, null);

    private (InAppPurchaseService, InAppPurchaseTracker, CatalogService) Parts(InAppPurchaseSettings settings) =>
        (
            new InAppPurchaseService(Player, settings),
            new Counts(_counts),
            new CatalogService(NewWebClient(), settings.CatalogUrl, settings.CatalogTimeout, Key, settings));

    private sealed class Counts(List<string> counts) : InAppPurchaseTracker
    {
        /// <summary>
        /// Short taxonomies give blanks in place of an exception, so any count can be written down
        /// and shows up in the comparison.
        /// </summary>
        public override void LogCount(string counter, string? attribute, long? value, string?[] taxonomy) =>
            counts.Add($"{counter} {taxonomy.ElementAtOrDefault(2)} {taxonomy.ElementAtOrDefault(3)}");
    }
}
