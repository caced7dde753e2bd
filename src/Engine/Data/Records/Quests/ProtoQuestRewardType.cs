public enum ProtoQuestRewardType
{
    Currency = 0,
    Powerup = 1,
    LivesPackage = 2,
}
