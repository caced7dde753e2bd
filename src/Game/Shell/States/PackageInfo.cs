/// <summary>What was chosen in the store.</summary>
public sealed class PackageInfo(int amount, string item, string packageCode)
{
    public int amount = amount;
    public string item = item;
    public string packageCode = packageCode;
}
