using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using BulkaValorix.VFX;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>What eating and drinking have in common: one animation with several mouthfuls, and perhaps a pleased sound at the end.</summary>
internal static class Mouthfuls
{
    /// <summary>For each mouthful. Still there is only one mouth to praise it.</summary>
    private const float SmallestShare = 0.05f;
    private const float ChanceOfPraise = 0.5f;
    private const float SecondsOfShrinking = 0.12f;

    /// <summary>Answers once for each mouthful, when all is eaten up.</summary>
    public static Observable<Unit> Take(IAnimatorComponent animator, ISoundComponent sounds, AnimationTriggerVo animation,
        List<float> moments, SoundId? reaction, Action bite)
    {
        if (moments.Count == 0)
        {
            return Observable.Empty<Unit>();
        }

        Observable<AnimationDataVo> meal = animator.TriggerAnimation(animation);
        foreach (float moment in moments)
        {
            meal = meal.DoAt(moment, bite);
        }

        return meal.WhenOver().SelectMany(_ =>
        {
            if (moments.Exists(static _ => Rng.Range(0f, 1f) < ChanceOfPraise))
            {
                sounds.PlayOwn(reaction);
            }

            return Observable.Repeat(Unit.Default, moments.Count);
        });
    }

    /// <summary>
    /// Lets what is eaten grow smaller around the hand that holds it: the action takes the share that is left.
    /// If the meal is broken off, the rest is whole again.
    /// </summary>
    public static Action<float> Shrinking(ITraitQueryable food, CompositeDisposable meal)
    {
        if (food is not Component { Transform: var eaten })
        {
            return static _ => { };
        }

        Transform? hand = eaten.Parent;
        Vector3 whole = eaten.LocalScale;
        Vector3 place = eaten.LocalPosition;
        Vector3 grip = hand == null ? place : Vector3.Zero;
        float share = 1;
        meal.Add(Disposable.Create(() =>
        {
            if (eaten.Exists())
            {
                eaten.KillTweens();
                if (eaten.Parent == hand)
                {
                    (eaten.LocalScale, eaten.LocalPosition) = (whole, place);
                }
                else
                {
                    // Another hand has it by now, which may be squeezed.
                    eaten.LocalScale /= MathF.Max(share, SmallestShare);
                }

                if (share < 1)
                {
                    eaten.ShowGrowing(share);
                }
            }
        }));
        return left => Tweens.Value(() => share, Show, left, SecondsOfShrinking).Target(eaten);

        void Show(float left)
        {
            share = left;
            eaten.LocalScale = whole * left;
            eaten.LocalPosition = Vector3.Lerp(grip, place, left);
        }
    }

    /// <summary>Crumbs or drops, in the colours of what is eaten if there are any.</summary>
    public static void Spill(MultiParticles? template, Vector3 place, IReadOnlyList<Color>? colors)
    {
        if (template == null)
        {
            return;
        }

        MultiParticles crumbs = template.Spawn(place, Rotations.FromEuler(-90, 0, 0));
        if (colors != null)
        {
            crumbs.SetColors([.. colors]);
        }

        crumbs.Play(onlyMain: false);
        crumbs.SetSelfDestroy(0);
    }
}
