/// <summary>All steps that the game teaches a play script. In a build for developers its console knows them, too.</summary>
public static class GameSteps
{
    public static void Teach()
    {
        PlayScript.Teach("play 3  # makes so many good moves; \"play\" until the level is over, \"play badly\" without any thought", LevelFinger.Play, true);
        BoardSteps.Teach();
        HouseSteps.Teach();
        SquadSteps.Teach();
        LookoutSteps.Teach();
        BoatSteps.Teach();
        JellySteps.Teach();
        RecipeSteps.Teach();
        OrderSteps.Teach();
        DailySteps.Teach();
        EventSteps.Teach();
        KettleSteps.Teach();
        FairSteps.Teach();
        KiteSteps.Teach();
    }
}
