/*
 * Draws the current along the lines of posts and sets the pace at which the discharge moves.
 * BuildChains makes a chain of linked nodes for each line, OnPower starts the clock of the chains
 * on the current panel, and Redraw draws or darkens them at every refresh. The discharge action
 * plays CurrentRuns, which waits here for popDelay times the way, so the cells are hit at the
 * speed at which the bolts grow. The static methods reach the current effect through _instance and
 * give 0 when there is none.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Lights up the lines of posts: the current runs along them as fast as it clears what stands there, and burns a little longer.</summary>
public sealed class RackElectricPostEffect : RackPicture
{
    private sealed class Chain
    {
        public List<Node> nodes = [];
        /// <summary>
        /// Together with ended, this makes a new chain look long burnt out, so it stays dark until
        /// power comes.
        /// </summary>
        public float startTime = float.NegativeInfinity;
        /// <summary>
        /// True once the current has reached the end of the line, though the line goes on burning
        /// until its power time is over.
        /// </summary>
        public bool ended = true;

        public float totalDist => nodes.Sum(static node => node.dist);
    }

    private sealed class Node(RackPieceElectricPost post, RackElectricPostBolt bolt)
    {
        public readonly RackPieceElectricPost post = post;
        public readonly RackElectricPostBolt bolt = bolt;
        public SceneObject? sparks;
        public Node? next;

        public Vector2 target => post.Position + postOffset;
        /// <summary>
        /// The last node of an open line has no next one and adds nothing to the length.
        /// </summary>
        public float dist => next == null ? 0 : Vector2.Distance(target, next.target);
    }

    private const string powerSoundId = "sfx_hazard_electricity";
    private const float Near = 0.01f;

    /// <summary>Where the lamp of a post is.</summary>
    private static readonly Vector2 postOffset = new(0, 0.3f);

    private static RackElectricPostEffect? _instance;

    private readonly List<Chain> chains = [];
    private float nextRefresh;
    /// <summary>
    /// What was last told to the audio; Redraw compares with it so that the sound is raised only on
    /// a change.
    /// </summary>
    private bool audioStopped = true;

    public float refreshDelay = 0.05f;

    /// <summary>Seconds for each cell of the way.</summary>
    public float popDelay = 0.04f;

    public float offDelay = 1;

    public static float GetPopDelay() => _instance.OrNull()?.popDelay ?? 0;

    /// <summary>How long a line of that length burns.</summary>
    public static float GetPowerTime(float totalDist) => _instance.OrNull() is { } effect ? effect.popDelay * totalDist + effect.offDelay : 0;

    protected override void OnCreated()
    {
        _instance = this;
        rack.Signs.Plays<CurrentRuns>(Run);
    }

    protected override void OnFirstRun()
    {
        BuildChains();
        Notifications.ElectricPostPower += OnPower;
        Notifications.RevealCells += BuildChains;
        StartUpdateRoutine(Redraw, 1);
    }

    protected override void OnDestroyed()
    {
        Notifications.ElectricPostPower -= OnPower;
        Notifications.RevealCells -= BuildChains;
        // Another effect may have taken the place already, and it must not be removed.
        if (_instance == this) _instance = null;
        if (!audioStopped) Notifications.RaiseAudio(powerSoundId, true);
        base.OnDestroyed();
    }

    private static IEnumerator Run(CurrentRuns current)
    {
        yield return new WaitForSeconds(GetPopDelay() * current.Way);
    }

    private void BuildChains()
    {
        // The bolts of the old chains are children of this object and go with them. The children
        // are copied to an array first, since destroying them may change the list being walked.
        foreach (var child in Object.Children.ToArray()) child.Destroy();
        chains.Clear();
        if (rack.OrNull()?.RackDef.GetFeature<RackFeatureElectricPosts>() is not { } feature) return;
        for (var line = 0; line < 3; line++)
        {
            var posts = RackActionElectricPost.GetElectricPosts(rack, line);
            if (posts.Count == 0) continue;
            var chain = new Chain { nodes = posts.ConvertAll(post => new Node(post, new RackElectricPostBolt(Object))) };
            // The last node leads back to the first only if the line loops and has more than one
            // post; otherwise the chain ends there.
            for (var i = 0; i < chain.nodes.Count; i++)
                chain.nodes[i].next = i + 1 < chain.nodes.Count ? chain.nodes[i + 1] : feature.ShouldLoop(line) && i > 0 ? chain.nodes[0] : null;
            chains.Add(chain);
        }
    }

    private void OnPower()
    {
        // The first node exists in each chain, because lines without posts were left out when
        // building.
        foreach (var chain in chains)
            if (chain.nodes[0].post.IsOnCurrentPanel()) (chain.startTime, chain.ended) = (Time.time, false);
        // Makes the next Redraw act at once instead of waiting out the refresh delay.
        nextRefresh = 0;
    }

    private void Redraw()
    {
        if (Time.time < nextRefresh) return;
        nextRefresh = Time.time + refreshDelay;
        var isSilent = true;
        foreach (var chain in chains)
        {
            // Both are needed: the time alone could run out before the last stretch was drawn, and
            // ended alone comes before the afterglow. A chain already dark passes here again at
            // each refresh, which changes nothing.
            if (chain.ended && Time.time >= chain.startTime + GetPowerTime(chain.totalDist))
            {
                foreach (var node in chain.nodes) SwitchOff(node);
                continue;
            }

            Draw(chain);
            isSilent = false;
        }

        if (isSilent == audioStopped) return;
        Notifications.RaiseAudio(powerSoundId, isSilent);
        audioStopped = isSilent;
    }

    /// <summary>As far as the current has come.</summary>
    private void Draw(Chain chain)
    {
        // The way run so far in cells, no longer than the line: 0.1 seconds after the start it is
        // 2.5.
        var way = Math.Clamp((Time.time - chain.startTime) / popDelay, 0, chain.totalDist);
        foreach (var node in chain.nodes)
        {
            SwitchOn(node);
            if (node.next == null) break;
            // With 2.5 cells run and a leg of 4, the bolt reaches 0.625 of the way. A leg of
            // length zero counts as done, which avoids dividing by zero.
            var share = node.dist > 0 ? Math.Min(1, way / node.dist) : 1;
            node.bolt.DrawLightning(node.target, Vector2.Lerp(node.target, node.next.target, share));
            // The front is still within this leg, so the posts beyond stay dark and ended isn't
            // set. Near allows for rounding left over from the subtractions.
            if (node.dist - way > Near) return;
            way -= node.dist;
        }

        chain.ended = true;
    }

    private void SwitchOn(Node node)
    {
        node.post.SetPower(true);
        // While the line burns the same sparks are kept; SwitchOff lets go of them, so the next
        // discharge plays new ones.
        if (node.sparks.Exists()) node.sparks.IsActive = true;
        else node.sparks = View.OrNull()?.Particle.OrNull()?.Play(RackParticle.PoolType.Particles_ElectricPostSparks, node.target);
    }

    private static void SwitchOff(Node node)
    {
        node.bolt.Hide();
        node.post.SetPower(false);
        node.sparks = null;
    }
}
