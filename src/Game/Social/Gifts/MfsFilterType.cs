/// <summary>Among whom the player chooses: friends who play the game, or those who don't yet.</summary>
public sealed class MfsFilterType
{
    public static readonly MfsFilterType APP_USERS = new("app_users", 1), NON_APP_USERS = new("app_non_users", 2);

    private readonly string _name;
    private readonly int _value;

    private MfsFilterType(string name, int value) => (_name, _value) = (name, value);

    public int GetValue() => _value;

    public override string ToString() => _name;
}
