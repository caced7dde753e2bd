/// <summary>The pictures of hearts.</summary>
public class LivesSpriteMap
{
    public string fullLivesIcon = "heart";
    public string emptyLivesIcon = "heart-empty";
    public string infiniteLivesIcon = "heart-endless";
}
