/*
 * Shows pictures over the head of an actor and checks when they come, how long they stay and how
 * they go. EmoteComponent gets a factory with a template and a sprite, puts up bubbles one after
 * another and then the picture. A simple emote lasts until its token is stopped, while an
 * ephemeral one ends by itself or when its subscription is disposed of. In each case the picture
 * is removed a little later, so the tests wait before they expect it gone.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.DeveloperTools;
using Bravonauts.Emotes;
using R3;

namespace Bravonauts.Tests.Emotes;

/// <summary>Pictures that somebody has over the head.</summary>
public sealed class EmoteTests : StageTest
{
    private static readonly Sprite Picture = new(new Texture("White", 1, 1, [255, 255, 255, 255]));

    private readonly SceneObject thinker = new("Thinker");
    private readonly EmoteComponent emotes;

    public EmoteTests()
    {
        thinker.Add<MonoActor>();
        thinker.Add<AnchoringComponent>();
        emotes = thinker.Add<EmoteComponent>();
        // The actor enters the scene once all its components are in place.
        Scene.Add(thinker);
    }

    /// <summary>
    /// The search goes by the name that Make gives, and it yields null once the emote has left the
    /// scene.
    /// </summary>
    private SpriteRenderer? Shown => Scene.Find("Picture")?.Get<SpriteRenderer>();

    private int Bubbles => Scene.FindAll<Mark>().Count;

    [Fact]
    public void A_picture_stays_until_it_is_stopped_and_goes_along()
    {
        EmoteCancellationToken token =
            emotes.Activate(new SimpleSpriteEmoteFactory { emotePrefab = Make<SimpleSpriteEmote>(), emoteSprite = Picture });
        Stage.Run(1.2f);
        // The renderer of the picture is there from the start but has no sprite until the third
        // bubble is up.
        Assert.Equal((2, null), (Bubbles, Shown!.sprite));
        Stage.Run(0.4f);
        Assert.Equal((3, Picture), (Bubbles, Shown.sprite));
        thinker.Transform.Position = new Vector3(5, 0, 0);
        Assert.Equal(5, Shown.Transform.Position.X, 0.01f);
        Stage.Run(20);
        Assert.Equal(1, Shown.color.A);
        emotes.Stop(token);
        // Stopping again, or with a token that belongs to no emote, must do nothing: the fading
        // measured below goes on at its usual pace.
        emotes.Stop(token);
        emotes.Stop(new EmoteCancellationToken());
        Stage.Run(0.5f);
        Assert.InRange(Shown.color.A, 0.2f, 0.8f);
        Stage.Run(0.7f);
        Assert.Null(Shown);
    }

    [Fact]
    public void A_thought_that_is_only_tried_out_is_forgotten_soon()
    {
        Scene.Create("Trial").Add<TestSimpleSpriteEmote>(it =>
            (it.hero, it.emoteFactory) =
                (thinker.Get<MonoActor>(),
                    new EphermeralSpriteEmoteFactory { emotePrefab = Make<EphemeralSpriteEmote>(), emoteSprite = Picture, duration = 20 }));
        Stage.Run(1.7f);
        Assert.Equal(Picture, Shown!.sprite);
        // The factory allows 20 seconds, yet the picture is gone after 3.2, so it is the trial
        // component that ends it.
        Stage.Run(1.5f);
        Assert.Null(Shown);
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(1, null)]
    public void A_thought_passes_by_itself_or_when_nobody_cares_any_more(float secondsWatched, bool? answer)
    {
        // Stays null unless an answer comes. Four seconds outlast the duration of 2 and bring
        // true; giving up after one second brings no answer, but the picture still goes.
        bool? heard = null;
        IDisposable watching = emotes.Activate(new EphermeralSpriteEmoteFactory
        {
            emotePrefab = Make<EphemeralSpriteEmote>(),
            emoteSprite = Picture,
            duration = 2
        }).Subscribe(ranItsTime => heard = ranItsTime);
        Stage.Run(secondsWatched);
        watching.Dispose();
        Assert.Equal(answer, heard);
        Stage.Run(1.2f);
        Assert.Null(Shown);
    }

    /// <summary>
    /// Builds a template outside the scene, so Shown and Bubbles find just the copies that an emote
    /// puts up.
    /// </summary>
    private static T Make<T>() where T : SpriteEmote, new()
    {
        var emote = new SceneObject("Emote");
        List<SceneObject> bubbles = [.. Enumerable.Range(0, 3).Select(i => new SceneObject("Bubble", emote.Transform))];
        bubbles.ForEach(static bubble => bubble.Add<Mark>());
        SpriteRenderer picture = new SceneObject("Picture", emote.Transform).Add<SpriteRenderer>();
        return emote.Add<T>(it => (it.bubbles, it.emoteSpriteRenderer) = (bubbles, picture));
    }

    /// <summary>
    /// Has no behaviour and serves to count the bubbles in the scene.
    /// </summary>
    private sealed class Mark : Component;
}
