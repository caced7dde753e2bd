/// <summary>Hears what happens at an offer wall.</summary>
public interface IOfferwallListener
{
    void OnConnected();

    void OnCurrencyEarned(string? currency, int amount);
}
