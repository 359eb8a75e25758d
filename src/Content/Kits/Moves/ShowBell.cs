/*
 * Puts up a bell that answers a touch with sound, notes and a swing, and that also starts a round
 * of stunts. A click makes Begin list the idle heroes from left to right and give each a timer;
 * when one runs out, Perform borrows that hero for its stunt.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A bell on a post. When it rings, each hero in turn does a stunt.</summary>
public static class ShowBell
{
    private const float Height = 1.7f;

    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject bell = Model(colors).AddTo(scene, place);
        bell.AnswerTouch("sfx_bell", Particles.Notes, new Vector3(0, Height, -0.4f), swing: 9);
        bell.Add<AsksForStunts>();
        return bell;
    }

    private static Model Model(RideColors colors) => new("Show bell", make =>
    {
        Color post = colors.Frame;
        make.Can(0.3f, 0.12f, default, post, round: 0.05f);
        make.Can(0.07f, Height + 0.1f, default, post, round: 0.03f);
        make.Tube([new(0, Height, 0), new(0.06f, Height + 0.32f, 0), new(0.36f, Height + 0.34f, 0), new(0.5f, Height + 0.16f, 0)], 0.05f, post);
        make.Turned([new(0, -0.02f), new(0.28f, -0.04f), new(0.2f, 0.1f), new(0.17f, 0.28f), new(0.09f, 0.38f), new(0, 0.39f)],
            new Vector3(0.5f, Height - 0.26f, 0), colors.Trim, round: 0.05f);
        // The clapper hangs at 1.4, level with the bell's rim, so its lower half shows.
        make.Ball(0.075f, new Vector3(0.5f, Height - 0.3f, 0), Bright.Tangerine);
        // Blocks only around the foot of the post, not below all of the bell.
        make.Obstacle(new Vector3(0.5f, 0.5f, 0.5f), default);
    });
}

/// <summary>A tap takes all heroes who have nothing better to do, one after the other, for a stunt.</summary>
public sealed class AsksForStunts : Activity
{
    private const float SecondsBetween = 0.45f;

    /// <summary>
    /// Holds the heroes still waiting for their turn. A new round replaces it and so cancels them,
    /// while stunts that have begun go on.
    /// </summary>
    private readonly SerialDisposable show = new();

    protected override void OnStart()
    {
        show.AddTo(this);
        SceneObject.MakeTouchable().OnPointerClick.Subscribe(_ => Begin()).AddTo(this);
    }

    private void Begin()
    {
        IActor[] heroes = [.. CastingService.AllActors.Where(static actor => actor.Has(Traits.Hero) && actor.Has(Traits.Idle))
            .OrderBy(static actor => actor.Place("base").X)];
        // Three heroes start after 0, 0.45 and 0.9 seconds; with none, nothing happens.
        show.Disposable = Observable.Merge(heroes.Select((hero, i) => After.Seconds(i * SecondsBetween).Select(_ => hero))).Subscribe(Perform);
    }

    private void Perform(IActor hero)
    {
        // Asked again, because a hero may have gone or found something to do while it waited. One
        // that can't be borrowed is passed over.
        if (hero.Exists() && hero.Has(Traits.Idle) && Borrow(hero) is { } stay)
        {
            stay.FreeAfter(Can.Stunt.Play(hero));
        }
    }
}
