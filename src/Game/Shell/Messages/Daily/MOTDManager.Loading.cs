using System.Collections;
using static MOTDFactory;

public sealed partial class MOTDManager
{
    private const string ImageFolder = "motdimages";
    private const int LargestCache = 2_097_152;

    private string _baseUrlS3Image = "";
    private string _baseUrlS3Text = "";
    private string? _titleText = "";
    private string? _descriptionText = "";
    private string? _actionText = "";

    /// <summary>An answer has come, whatever it is.</summary>
    public bool TextLoaded { get; private set; }

    public bool ImagesLoaded { get; private set; }
    public Picture? ImageTexture { get; private set; }

    public string? GetTitleText() => _titleText;
    public string? GetDescriptionText() => _descriptionText;
    public string? GetActionText() => _actionText;
    public bool ValidateText() => !string.IsNullOrEmpty(_titleText) && !string.IsNullOrEmpty(_descriptionText) && !string.IsNullOrEmpty(_actionText);
    public bool ValidateImages() => ImageTexture != null;
    public bool ValidateAssets() => ValidateText() && ValidateImages();
    public static StreamingParameters GetStreamingParameters() =>
        new() { FolderPath = ImageFolder, TimeToLive_ticks = TimeSpan.FromDays(10).Ticks, MaxBytes = LargestCache };
    public void PurgeImageTextures() => ImageTexture = null;

    public void StartLoadingData()
    {
        LoadText();
        LoadImages();
    }

    public void LoadText()
    {
        if (_baseUrlS3Text == "")
        {
            JXDebugLog.SplunkLog("MOTDManager::LoadText: null/empty base S3 Text URL provided");
            TextLoaded = true; // nobody waits for words that don't come
            return;
        }

        var address = _baseUrlS3Text + (string)JXProtoDatabase.GetSetting("motd_text_key") + ".json";
        StreamingUtility.LoadString(address, text =>
        {
            if (string.IsNullOrEmpty(text)) JXDebugLog.SplunkLog("MOTDManager::LoadText: could not load JSON from " + address);
            else ReadText(text);
            TextLoaded = true;
        });
    }

    public void LoadImages()
    {
        ImagesLoaded = false;
        string key = JXProtoDatabase.GetSetting("motd_image_key_landscape");
        var folder = StreamingUtility.InitializeStreaming(GetStreamingParameters(), true);
        ImageTexture = null;
        if (folder == null) JXDebugLog.SplunkLog("MOTDManager::LoadImage: null or empty absolutePath - could not initialize streaming parameters");
        else if (_baseUrlS3Image == "") JXDebugLog.SplunkLog("MOTDManager::LoadImage: null/empty base S3 image URL provided");
        else if (key == "") JXDebugLog.SplunkLog("MOTDManager::LoadImage: null/empty image key provided");
        else
        {
            StreamingUtility.LoadTexture(_baseUrlS3Image + key, folder, picture =>
            {
                ImageTexture = picture;
                ImagesLoaded = true;
                if (picture == null) JXDebugLog.SplunkLog("MOTDManager::LoadImage: null image texture");
            }, true);
            return;
        }

        ImagesLoaded = true; // nobody waits for a picture that doesn't come
    }

    private IEnumerator StartupInitializer()
    {
        _baseUrlS3Image = JXQRuntime.GetOrDefault("MOTD_Image_S3_URL", OrvaneConstants.AmazonS3Url + "/prod/motdimages/");
        _baseUrlS3Text = JXQRuntime.GetOrDefault("MOTD_Text_S3_URL", OrvaneConstants.AmazonS3Url + "/prod/streamingjsons/");
        MOTDType = Enum.TryParse<MOTDModelTypes>(GetModelType(), out var type) ? type : MOTDModelTypes.genericMOTD;
        _activeModel = CreateModel(MOTDType);
        string rewards = JXProtoDatabase.GetSetting("motd_reward");
        if (rewards != "")
        {
            Reward = GameRewardManager.ParseRewards(rewards, SourceType.MOTD).FirstOrDefault();
            if (Reward == null) JXDebugLog.SplunkLog("MotdManager: invalid reward string provided: " + rewards, logLevel: JXDebugLog.LogLevel.ERROR);
        }

        JsonMap? pages = JXProtoDatabase.GetSetting("motd_redirect");
        if (pages is not { Count: > 0 }) yield break;
        Redirect = PlatformString.Parse(pages);
        if (Redirect?.GetString() is { } page && JXPlugin.IsWebAddress(page)) yield break;
        StageLog.Warning("Today's message leads nowhere: motd_redirect needs the keys iOS, amazon and android, and a web address at android.");
        Redirect = null;
        yield break;
    }

    private void DelayedInitializer()
    {
        if (IsExperimentEnabled()) StartLoadingData();
    }

    private void ReadText(string text)
    {
        var root = (Json.Deserialize(text) as JsonMap)?.GetValueOrDefault("root") as JsonMap ?? [];
        string[] locales = [QLocManager.Instance.OrNull()?.Locale ?? "", QLocManager.FallbackLocale, .. root.Keys]; // whoever hosts writes what he speaks
        if (locales.Select(locale => root.GetValueOrDefault(locale)).OfType<JsonMap>().FirstOrDefault() is not { } texts)
        {
            JXDebugLog.SplunkLog("MOTDManager::LoadText: failed parsing JSON, or JSON does not contain the root key!");
            return;
        }

        if (texts.TryGetValue("title", out var title)) _titleText = title as string;
        if (texts.TryGetValue("description", out var description)) _descriptionText = description as string;
        if (texts.TryGetValue("action", out var action)) _actionText = action as string;
    }
}
