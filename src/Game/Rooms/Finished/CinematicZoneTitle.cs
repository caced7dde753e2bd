/// <summary>A room's title on its ribbon. Where letters are painted, each language has its own.</summary>
public class CinematicZoneTitle : LocaleViewModel
{
    public enum DeviceLocale
    {
        en_US = 0,
        fr_FR = 1,
        it_IT = 2,
        es_ES = 3,
        de_DE = 4,
    }

    public DeviceLocale Locale =>
        Enum.TryParse<DeviceLocale>(QLocManager.Instance.OrNull()?.Locale, out var locale) && Enum.IsDefined(locale) ? locale : DeviceLocale.en_US;

    public bool EnglishLocale => Locale == DeviceLocale.en_US;

    protected override void OnLocaleChanged()
    {
        NotifyPropertyChanged(nameof(Locale));
        NotifyPropertyChanged(nameof(EnglishLocale));
    }
}
