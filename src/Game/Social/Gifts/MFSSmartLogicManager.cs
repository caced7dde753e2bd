using System.Globalization;

/// <summary>
/// Who closes the sheet of friends again and again without having sent anything finds fewer on it, those who are most likely to answer. Each time he sends
/// something there are more again.
/// </summary>
public sealed class MFSSmartLogicManager : Manager<MFSSmartLogicManager>, IUserBlobCallbacks2
{
    private const string TimesNotSent = "timesNotSent";
    private const string Buckets = "smartLogic_buckets";
    private const string MaxValue = "smartLogic_maxValue";
    private const int _defaultValue = 50;

    private int _timesNotSent;

    public void IncrementCounter() => SetCounter(Math.Min(_timesNotSent + 1, JXQRuntime.GetOrDefault(MaxValue, (int)JXProtoDatabase.GetSetting(MaxValue))));

    public void DecrementCounter() => SetCounter(_timesNotSent - 1);

    /// <summary>So many friends are offered at once.</summary>
    public int GetNumUsers() => int.TryParse(
        JXQRuntime.GetOrDefault(Buckets, (string?)JXProtoDatabase.GetSetting(Buckets) ?? "").Split(';').ElementAtOrDefault(_timesNotSent),
        NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
        ? number
        : _defaultValue;

    public BlobSaveDictionary GetBlobDataToSave() => new() { { TimesNotSent, _timesNotSent } };

    public void RestoreFromBlobData(JsonMap data) => _timesNotSent = Math.Max(0, OrvaneUtil.GetOrDefault(data, TimesNotSent, 0));

    private void SetCounter(int times)
    {
        if (times < 0 || times == _timesNotSent) return;
        _timesNotSent = times;
        JXGameManager.RequestSaveUserBlob();
    }
}
