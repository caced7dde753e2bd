/// <summary>What moves the adventure on.</summary>
public enum StateTrigger
{
    Inactive = 0,
    Active = 1,
    Reward = 2,
    Completed = 3,
    Expired = 4,
}
