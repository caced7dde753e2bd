/*
 * Drives the Google Play, Amazon and Apple stores without their native side. The test passes
 * itself in as the billing plugin and the Apple adapter, so each store's calls land in _calls, and
 * it plays the shop's part by feeding JSON to the store's callbacks. Recorders derived from each
 * store's transaction factory catch the resulting records before they are saved, and Describe
 * turns them into short texts to compare. A last table sends scripted HTTP answers through the
 * purchase service and compares the outcomes in the same way.
 */
using Orvane.Core.JsonUtil;
using Orvane.Core.OstelScriptHelper;
using Orvane.Core.Util;
using Orvane.Payments.IAP;
using Orvane.Payments.IAP.Impl;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Xunit;

namespace Tests;

/// <summary>Shops whose programs no desktop has: the test answers in their place, and looks at the records that come of it.</summary>
public class OtherShopTests : PurchaseTest, IBillingPlugin, IAppleStoreAdapter
{
    private readonly List<string> _calls = [];
    /// <summary>
    /// Filled only by the recorders' Save, in the order in which the answers were given.
    /// </summary>
    private readonly List<string> _records = [];
    private InAppPurchaser? _purchaser;
    /// <summary>
    /// While true, every billing call throws, as if the native side couldn't be reached.
    /// </summary>
    private bool _isBroken;

    private InAppPurchaser Purchaser => _purchaser ??= NewPurchaser();

    /// <summary>
    /// Each row pairs a shop's answer with the text of its record. INAPP_PURCHASE_DATA is JSON
    /// inside a JSON string and is parsed a second time. State 1 or no state gives Completed, state
    /// 2 PendingApproval. A purchase without an orderId gets a derived identifier in its place.
    /// When the status is false, RESPONSE_CODE decides: 1 is a cancellation, 7 an item already
    /// owned, 4 falls to the general message. An answer marked no_transaction leaves no record at
    /// all.
    /// </summary>
    public static TheoryData<string, string> GooglePlayAnswers => new()
    {
        {
            """{"status":true,"RESULT_CODE":-1,"RESPONSE_CODE":0,"INAPP_PURCHASE_STATE":1,"INAPP_PURCHASE_DATA":"{\"orderId\":\"O\",\"productId\":\"shop.gems\",\"purchaseTime\":1000,\"purchaseToken\":\"t\"}"}""",
            "Completed O" },
        {
            """{"status":true,"RESULT_CODE":-1,"RESPONSE_CODE":0,"INAPP_PURCHASE_STATE":2,"INAPP_PURCHASE_DATA":"{\"orderId\":\"O\",\"productId\":\"shop.gems\"}"}""",
            "PendingApproval O" },
        {
            """{"status":true,"RESULT_CODE":-1,"RESPONSE_CODE":0,"INAPP_PURCHASE_DATA":"{\"productId\":\"shop.gems\",\"purchaseToken\":\"t\"}"}""",
            "Completed 8efd86fb78a56a5145ed7739dcb00c78581c5375" },
        { """{"status":false,"RESULT_CODE":0,"RESPONSE_CODE":1}""", "Cancelled" },
        { """{"status":false,"RESULT_CODE":0,"RESPONSE_CODE":7}""", "Failed Item already owned" },
        {
            """{"status":false,"RESULT_CODE":0,"RESPONSE_CODE":4}""",
            "Failed GooglePlay reported an error. ResponseCode=4. request_id=null, code=google_play_purchase_failure" },
        { """{"no_transaction":true}""", "" },
    };

    [Theory, MemberData(nameof(GooglePlayAnswers))]
    public void GooglePlaysAnswersBecomeRecords(string answer, string expected)
    {
        var store = NewGooglePlay();
        var purchase = store.Purchase(new PurchaseRequest(new PurchasableItem(Gems)));
        store.OnPurchaseCallback(Answer(answer));
        Assert.Equal(expected, string.Join(", ", _records));
        // Only a completed purchase has ended the task by the time the callback returns; in the
        // other rows it is still open.
        Assert.Equal(expected.StartsWith("Completed"), purchase.IsCompleted);
        // An item already owned makes the store ask what the player has. Contains compares whole
        // entries, so the call must have come without arguments.
        Assert.Equal(expected.Contains("owned"), _calls.Contains("getPurchases"));
    }

    [Fact]
    public void GooglePlayConnectsSellsAndConsumes()
    {
        var store = NewGooglePlay();
        // The products are asked for before billing is connected, and the request has to outlive
        // the failed first attempt.
        var (first, products) = (store.Initialize(), store.FetchStoreProducts([Gems]));
        store.OnInitializationCallback(Answer("""{"status":false,"errorCode":-2,"errorMessage":"old"}"""));
        Assert.Equal("Billing is not supported for this device ResponseCode=-2, SubMessage : old", End(first).ErrorInfo!.Message);
        // A failed connection isn't final: this call starts a new attempt with a task of its own.
        var second = store.Initialize();
        store.OnInitializationCallback(Answer("""{"status":true}"""));
        Assert.True(End(second).IsSuccessful);
        store.OnGetProductsCallback(
            Answer(
                """{"status":true,"products":[{"productId":"shop.gems","title":"Gems","description":"","price":"0,99 €","price_amount_micros":"990000"},{"productId":"x"}]}"""));
        // The amount comes from the micros, 990000 / 1000000 = 0.99, and not from the price text
        // with its comma. Product "x" has nothing but an id and is counted as invalid.
        Assert.Equal((0.99m, 1), (Assert.Single(End(products).StoreProducts).PriceAmount, End(products).InvalidStoreProducts.Count));

        Wait(); // until the purchaser knows what is sold
        // Finishing means consuming the purchase, for which the shop wants the token "t" and not
        // the order's id "O".
        var finish = store.FinishPurchase(
            new TransactionData(
                Gems, Transaction.TransactionState.Completed, null,
                new TransactionData.PurchaseData("O", "", "", new TransactionData.GooglePlayData("", "", 0, "t"))));
        Assert.Equal("""consumeAsync {"token":"t","itemType":"inapp"}""", _calls[^1]);
        // The token in the answer is the same as in the request, and the task that waits for it
        // ends.
        store.OnFinishPurchaseCallback(Answer("""{"status":true,"token":"t"}"""));
        Assert.True(End(finish).IsSuccessful);
        // Having nothing to restore is still a success and is announced as one.
        store.OnRestorePurchaseCallback(Answer("""{"status":true,"receipts":{}}"""));
        Assert.Equal(["restored True"], Heard);
    }

    [Fact]
    public void WhatCouldNotBeginMayBeginAnew()
    {
        var store = NewGooglePlay();
        // Starts both operations on the same store, so that the second round meets whatever the
        // first has left behind.
        Task<Result>[] Begin() => [store.Initialize(), store.Purchase(new PurchaseRequest(new PurchasableItem(Gems)))];
        _isBroken = true;
        // The plugin's exception comes back as a failed result with its message and doesn't escape
        // to the caller.
        Assert.All(Begin(), attempt => Assert.Equal("It doesn't run.", End(attempt).ErrorInfo!.Message));
        _isBroken = false;
        // An open task shows a real new attempt that waits for the shop; a remembered failure
        // would be completed at once.
        Assert.All(Begin(), static attempt => Assert.False(attempt.IsCompleted));
    }

    [Fact]
    public void AmazonIsAskedAHundredAtATimeAndSettlesAReceiptOnce()
    {
        var settings = NewSettings(Store.Amazon);
        var (service, tracker, catalog) = Parts(settings);
        var store = new AmazonStore(
            Purchaser, service, settings, Repository, tracker, catalog, Create, new AmazonRecorder(Purchaser, service, tracker, settings, _records));
        // 250 ids go out as 100, 100 and 50, which makes the three getItemSkus calls counted next.
        var products = store.FetchStoreProducts(Enumerable.Range(0, 250).Select(static number => $"p{number}"));
        Assert.Equal(3, _calls.Count(static call => call.StartsWith("getItemSkus")));
        for (var batch = 0; batch < 3; batch++)
        {
            // Checked before each of the three answers: the task may end only when the last batch
            // is in.
            Assert.False(products.IsCompleted);
            store.OnGetProductsCallback(Answer("""{"status":true,"products":[{"product_id":"p","title":"P","description":"","price":"1"}]}"""));
        }
        // All three batches bring the same id "p". The first counts as valid and the two repeats
        // as invalid; ids that were asked for but not answered aren't counted.
        Assert.Equal((1, 2), (End(products).StoreProducts.Count, End(products).InvalidStoreProducts.Count));
        store.Purchase(new PurchaseRequest(Gems));
        // Four answers leave three records. The second repeats receipt "R" and is passed over, the
        // third has no receipt and counts as a cancellation, and the last has an error code and
        // becomes a failure.
        foreach (var answer in (string[])[
            """{"status":true,"product_id":"shop.gems","receipt_id":"R"}""",
            """{"status":true,"product_id":"shop.gems","receipt_id":"R"}""",
            """{"product_id":"shop.gems"}""", """{"errorCode":10008}"""])
            store.OnPurchaseCallback(Answer(answer));
        Assert.Equal(
            [
                "Completed R", "Cancelled",
                "Failed OnPurchaseCallback exception occurred: Amazon native purchase response failed ResponseCode=10008. error=amazon_purchase_failure, category=purchase_exception"],
            _records);
    }

    [Fact]
    public void AppleKnowsWhatIsOnItsWay()
    {
        var settings = NewSettings(Store.Apple);
        var (service, tracker, catalog) = Parts(settings);
        // Repository makes a new object at each access, so the store and the test have to share
        // this one.
        var repository = Repository;
        var store = new AppleStore(
            Purchaser, service, settings, repository, tracker, this, AppleStore.AppleStoreType.IOS, catalog,
            new AppleRecorder(Purchaser, service, tracker, settings, _records));
        // Both requests are remembered, but GetInflightPurchases names only the gems, so pruning
        // keeps those and drops "other".
        foreach (var product in (string[])[Gems, "other"])
            repository.Add(TransactionFactoryBase.CreatePassthroughData(new PurchaseRequest(new PurchasableItem(product))).Value!);
        Assert.True(store.IsPurchaseInflight(Gems));
        store.PruneNonInflightPassthroughData();
        Assert.Equal([Gems], repository.SelectMany(static (_, _) => true).Select(static request => request.ProductId));
        // The first answer has no state and leaves no record. Error code 2 means a cancellation
        // only in SKErrorDomain; the same code from "net" is a failure, with "unknown" where a
        // message is missing.
        foreach (var answer in (string[])
                 [
                     """{"product_identifier":"shop.gems"}""", """{"product_identifier":"shop.gems","transaction_state":1,"transaction_identifier":"T"}""",
                     """{"transaction_state":2,"error_domain":"SKErrorDomain","error_code":2}""",
                     """{"transaction_state":2,"error_domain":"net","error_code":2}""",
                 ])
            store.OnPurchaseCallback(Answer(answer));
        Assert.Equal(["Completed T", "Cancelled", "Failed SKError=2, Domain=net, Message=unknown"], _records);
    }

    /// <summary>What the payments service tells such shops, in a table of its answers.</summary>
    [Theory]
    [InlineData(
        "unconsumed", 200,
        """{"transactions":[{"transaction_id":"T","transaction_date":"d","purchase_request_id":"R","purchase_request_date":"2026-01-02T03:04:05Z","product_id":"p"},{"transaction_id":"T"}]}""",
        "T R p")]
    [InlineData("unconsumed", 403, "{}", "UnsupportedStore")]
    [InlineData("unconsumed", 200, "{}", "EmptyResponse")]
    [InlineData("consume", 200, "", "Successful")]
    [InlineData("consume", 404, "", "Failed")]
    [InlineData("reclaim", 200, """{"products":[{"product_id":"p","type":"t","transaction_id":"T"},{"product_id":"x"}]}""", "p t T")]
    [InlineData("reclaim", 422, "{}", "Reclaim:: Default case with response status = 422")]
    [InlineData("subscriptions", 404, "", "ReceiptNotFound")]
    [InlineData("first price", 200, """{"eligible":true}""", "True")]
    [InlineData("country", 200, """{"country":"DE"}""", "DE EUR")]
    public void TheServiceAnswersShops(string question, int status, string text, string expected)
    {
        var carrier = new ScriptedCarrier();
        var client = new ServiceClient(new OstelWebClient(new NetSettings.Builder().Build()) { CreateOstelWebRequestProxy = carrier.Create }, Settings);
        client.SetSession(Player.Session);
        // The same answer is laid ready four times, so that a request which is tried again after a
        // failure finds it each time.
        for (var attempt = 0; attempt < 4; attempt++) carrier.Answer(status, text, status < 400 ? null : $"HTTP/1.1 {status}");
        Assert.Equal(expected, End(Ask(new InAppPurchaseService(client, NewSettings(Store.GooglePlay)))));

        // Brings the different result types down to one string, so that a single table can hold
        // all the questions. In the lists, entries lacking their other fields, such as the second
        // "T" and product "x", are expected to be left out.
        async Task<string> Ask(InAppPurchaseService service)
        {
            switch (question)
            {
                case "unconsumed":
                    var waiting = await service.FetchUnconsumed();
                    return waiting.IsSuccessful
                        ? string.Join(", ", waiting.SuccessValue.Select(static one => $"{one.TransactionId} {one.RequestId} {one.ProductId}"))
                        : waiting.ErrorValue.ToString();
                case "consume": return (await service.Consume("T")).ToString();
                case "reclaim":
                    var restored = await service.Reclaim("receipts");
                    return restored.IsSuccessful
                        ? string.Join(", ", restored.RestoredPurchases.Select(static one => $"{one.ProductId} {one.Type} {one.TransactionId}"))
                        : restored.ErrorInfo!.Message!;
                // Reads the error without looking for success, so this question suits only rows
                // whose answer is a failure.
                case "subscriptions": return (await service.SubscriptionReclaim("receipt")).ErrorInfo!.Error!.ToString()!;
                // The JSON true arrives as a bool, whose text is "True" with a capital letter.
                case "first price": return (await service.GetSubscriptionIntroductoryPricingStatus()).Response!["eligible"].ToString()!;
                // Taken for "country" and for any question not listed above. The country comes
                // from the answer, the currency from the argument, since the answer names none.
                default:
                    var shop = await service.GetCountryOfPurchase("EUR", null);
                    return $"{shop.CountryOfPurchase} {shop.Currency}";
            }
        }
    }

    void IBillingPlugin.Call(string method, params string?[] arguments)
    {
        // Thrown before the call is noted, so a broken plugin leaves no trace in _calls.
        if (_isBroken) throw new InvalidOperationException("It doesn't run.");
        // A call without arguments is noted as the bare method name, which the check for
        // getPurchases relies on.
        _calls.Add(string.Join(' ', [method, .. arguments]));
    }

    void IAppleStoreAdapter.Initialize(string callbackObject, string callbacks) => _calls.Add(callbackObject);
    void IAppleStoreAdapter.PostInitialize() => _calls.Add("");
    void IAppleStoreAdapter.GetProducts(string productIds) => _calls.Add(productIds);
    void IAppleStoreAdapter.Purchase(string productId, string requestId) => _calls.Add(productId);
    void IAppleStoreAdapter.RefreshReceipt(bool userInitiated) => _calls.Add("");
    void IAppleStoreAdapter.FinishPurchase(string transactionIdentifier) => _calls.Add(transactionIdentifier);
    /// <summary>
    /// Apple's only source here for what is on its way; both IsPurchaseInflight and the pruning are
    /// tested against this single product.
    /// </summary>
    string? IAppleStoreAdapter.GetInflightPurchases() => $$"""{"status":true,"product_identifiers":["{{Gems}}"]}""";
    void IAppleStoreAdapter.UnregisterCallbacks() => _calls.Add("");
    string? IAppleStoreAdapter.GetCountryOfPurchase() => null;

    /// <summary>
    /// A new repository at each access, under a name that differs from that of the card page's
    /// tests.
    /// </summary>
    private static PassthroughDataRepository Repository => new(new FileIOService(), "other_shop");
    private static PluginCallbackResult Answer(string json) => new("1", json, null);

    /// <summary>
    /// A record carries a failure, a purchase or neither, and the missing part adds nothing.
    /// TrimEnd removes the space that would otherwise follow a bare "Cancelled".
    /// </summary>
    private static string Describe(TransactionData record) =>
        $"{record.State} {record.Failed.Value?.ErrorMessage}{record.Purchase.Value?.TransactionId}".TrimEnd();

    /// <summary>
    /// Whatever plugin a store asks for by name, it gets the test itself, so its calls arrive in
    /// IBillingPlugin.Call.
    /// </summary>
    private IBillingPlugin Create(string name, string?[] arguments) => this;

    private (InAppPurchaseService, InAppPurchaseTracker, CatalogService) Parts(InAppPurchaseSettings settings) =>
        (
            new InAppPurchaseService(Player, settings),
            new InAppPurchaseTracker(),
            new CatalogService(NewWebClient(), settings.CatalogUrl, settings.CatalogTimeout, Key, settings));

    /// <summary>
    /// Store and recorder are given the same settings, service, tracker and purchaser, as they work
    /// on the same purchases.
    /// </summary>
    private GooglePlayStore NewGooglePlay()
    {
        var settings = NewSettings(Store.GooglePlay);
        var (service, tracker, catalog) = Parts(settings);
        return new GooglePlayStore(
            Purchaser, service, settings, Repository, tracker, catalog, Create, new GooglePlayRecorder(Purchaser, service, tracker, settings, _records));
    }

    /// <summary>
    /// The base class still turns the shop's answer into a record, which is what the tests look at.
    /// Only Save is replaced, without calling the base, so the record ends in the list and goes no
    /// further.
    /// </summary>
    private sealed class GooglePlayRecorder(
        InAppPurchaserBase purchaser, InAppPurchaseServiceBase service, InAppPurchaseTracker tracker, InAppPurchaseSettings settings, List<string> records)
        : GooglePlayTransactionFactory(purchaser, service, tracker, settings)
    {
        public override void Save(TransactionData transactionData, Option<PassthroughData> passthroughData, string warningMessage) =>
            records.Add(Describe(transactionData));
    }

    /// <summary>
    /// Needed beside the others because each store takes a factory of its own kind; what is caught
    /// is the same.
    /// </summary>
    private sealed class AmazonRecorder(
        InAppPurchaserBase purchaser, InAppPurchaseServiceBase service, InAppPurchaseTracker tracker, InAppPurchaseSettings settings, List<string> records)
        : AmazonTransactionFactory(purchaser, service, tracker, settings)
    {
        public override void Save(TransactionData transactionData, Option<PassthroughData> passthroughData, string warningMessage) =>
            records.Add(Describe(transactionData));
    }

    private sealed class AppleRecorder(
        InAppPurchaserBase purchaser, InAppPurchaseServiceBase service, InAppPurchaseTracker tracker, InAppPurchaseSettings settings, List<string> records)
        : AppleTransactionFactory(purchaser, service, tracker, settings)
    {
        /// <summary>
        /// The request's passthrough data and the warning are left out, so the tests can't notice a
        /// change in either.
        /// </summary>
        public override void Save(TransactionData transactionData, Option<PassthroughData> passthroughData, string warningMessage) =>
            records.Add(Describe(transactionData));
    }
}
