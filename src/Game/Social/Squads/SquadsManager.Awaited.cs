public class SquadsManager
{
    public static bool IsEligible(bool checkNet) => false;
}
