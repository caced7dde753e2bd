/// <summary>What the player has written so far, and whether it is a name and a number.</summary>
public sealed class VIPPhoneNumberDialogViewModel : ViewModelBase
{
    private const int MIN_NAME_LENGTH = 2;
    private const int MAX_NAME_LENGTH = 30;
    private const string VALID_PHONE_DIGITS = "0123456789-";
    private const int LengthWithDashes = 12;
    private const int FewestDigitsWithCountry = 8;
    private const int MostDigitsWithCountry = 15;

    private string _nameInputError = "", _phoneInputError = "", _sendError = "";

    /// <summary>Empty as long as there is none.</summary>
    public string PlayerName { get; private set; } = "";

    /// <inheritdoc cref="PlayerName"/>
    public string PhoneNumber { get; private set; } = "";

    public bool IsWhole => PlayerName != "" && PhoneNumber != "";

    /// <summary>What is still wrong, one thing at a time.</summary>
    public string Note => _nameInputError != "" ? _nameInputError : _phoneInputError != "" ? _phoneInputError : _sendError;

    /// <summary>Whom the circle knows has a name, however short it is.</summary>
    public void TakeName(string name) => PlayerName = name;

    public void OnChangeNameInput(string text)
    {
        PlayerName = text.Trim().Length is >= MIN_NAME_LENGTH and < MAX_NAME_LENGTH ? text.Trim() : "";
        _nameInputError = text == "" || PlayerName != "" ? "" : QLoc.T("Dialogs", "Telephone_Name_Wrong");
        NotifyPropertyChanged(nameof(Note));
    }

    /// <summary>
    /// Three digits, three more, and four, with dashes that come and go by themselves. A number with its country before it stays as it is written.
    /// </summary>
    /// <returns>The text with its dashes.</returns>
    public string OnChangePhoneInput(string text)
    {
        var hasCountry = text.StartsWith('+');
        if (text.All(VALID_PHONE_DIGITS.Contains)) text = string.Join('-', Parts(text.Replace("-", "")));
        var isNumber = hasCountry
            ? text.Count(char.IsAsciiDigit) is >= FewestDigitsWithCountry and <= MostDigitsWithCountry
                && text.Skip(1).All(static sign => sign == ' ' || VALID_PHONE_DIGITS.Contains(sign))
            : text.Length == LengthWithDashes && text.All(VALID_PHONE_DIGITS.Contains);
        PhoneNumber = isNumber ? text : "";
        _phoneInputError = text == "" || isNumber ? "" : QLoc.T("Dialogs", "Telephone_Number_Wrong");
        NotifyPropertyChanged(nameof(Note));
        return text;
    }

    private static IEnumerable<string> Parts(string digits)
    {
        yield return digits[..Math.Min(3, digits.Length)];
        if (digits.Length > 3) yield return digits[3..Math.Min(6, digits.Length)];
        if (digits.Length > 6) yield return digits[6..];
    }

    /// <summary>He has sent it, and it hasn't arrived; or he tries again.</summary>
    public void OnSend(bool hasFailed)
    {
        _sendError = hasFailed ? QLoc.T("Dialogs", "Telephone_Failed") : "";
        NotifyPropertyChanged(nameof(Note));
    }
}
