/// <summary>The banner's motions tell it through this how far they are.</summary>
public class HeroModeBannerEventTriggers : Component
{
    public void IntroCompleted()
    {
        if (Object.GetAbove<HeroModeBanner>() is { } banner) banner.IntroComplete = true;
    }

    public void SpawnKettle()
    {
        if (Object.GetAbove<HeroModeBanner>() is { } banner) banner.SpawnKettle = true;
    }

    public void PhaseTwoDone()
    {
        if (Object.GetAbove<HeroModeBanner>() is { } banner) banner.PhaseTwoDone = true;
    }
}
