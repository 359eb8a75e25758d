/*
 * Goes through the places of EveryPlace, touches toys and taps people, and fails for those that
 * show no change. Toys are played in rounds by ToyRound, and those that move drop out; people are
 * judged by the names of their animation states. Both tests start with Open, which removes the
 * ways out before anything is touched.
 */
using Bravonauts.Menus;

namespace Bravonauts.Places.Tests;

/// <summary>Whatever and whoever is touched is seen to answer: a sound alone would come from nowhere.</summary>
public sealed class SeenAnswersTests : PlaceTest
{
    /// <summary>A toy may be busy, or do something else first.</summary>
    private const int Rounds = 4;

    /// <summary>Ground, walls and sky answer where the finger is, with sparks and ripples.</summary>
    private static readonly string[] Scenery =
        ["Building wall", "Floor", "Flying sky", "Ground", "Hall", "Hole to dig in", "River", "Sky to touch", "Space",
            "Stage", "Wall", "Walls", "Water to touch"];

    /// <summary>They wait for a finger that pulls, or let something else move.</summary>
    private static readonly string[] AnswerInAnotherWay =
        ["Arrow button", "Exit", "Great button", "Head", "Kite", "Moth", "Record", "Rolling hedgehog", "Rolling snowball", "Rose galaxy(Clone)",
            "Seat", "Shield", "Shutter seesaw", "Skipping rope", "Slider", "Speaker tower", "Spider", "Stave", "Tower on balloons", "Tumbleweed",
            "Windmill"];

    [Theory]
    [MemberData(nameof(EveryPlace.Names), MemberType = typeof(EveryPlace))]
    public void Every_toy_moves_when_it_is_touched(string place)
    {
        // A failure needs two visits: a toy is blamed if its name is among the still ones both
        // times.
        string[] still = WhatNeverMoves(place);

        // What comes by chance is not there the next time.
        still = still.Length == 0 ? still : [.. still.Intersect(WhatNeverMoves(place))];
        Assert.True(still.Length == 0, $"Nothing of these moves at a touch: {string.Join(", ", still)}. AnswersTouch lets a toy hop. What is "
            + $"pulled, or moves something else, belongs into {nameof(AnswerInAnotherWay)}; what only the finger marks, into {nameof(Scenery)}.");
    }

    [Theory]
    [MemberData(nameof(EveryPlace.Names), MemberType = typeof(EveryPlace))]
    public void Whoever_has_time_does_something_when_he_is_tapped(string place)
    {
        Open(place);
        Stage.Run(4);
        // Copied into an array first, since a tap can make somebody vanish while the loop is
        // running.
        foreach (MonoActor somebody in Here.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Humanoid)).ToArray())
        {
            int taps = 0;
            bool answers = false;
            // Up to three taps, as long as he is there, idle and within reach of a finger.
            while (!answers && taps < 3 && somebody.Exists() && somebody.Has(Traits.Idle)
                && ScreenPlaces.TryFindTouchable(somebody.SceneObject, out Vector2 point))
            {
                // Has to be read before the tap, as the answer is the difference from it.
                string before = MovesOf(somebody);
                Finger.Tap(point);
                // Vanishing counts as an answer too, and it is asked first because somebody who is
                // gone has no moves to read.
                answers = Happens(() => !somebody.Exists() || MovesOf(somebody) != before, within: 1);
                taps++;
                Stage.Run(2);
            }

            // Blames him after three taps in vain. Who was busy or out of reach after one or two
            // passes.
            Assert.True(answers || taps < 3, $"{somebody.Name} only stands there.");
        }
    }

    private static string MovesOf(MonoActor somebody)
    {
        Animator animator = somebody.GetActorComponent<IAnimatorComponent>()!.Animator;
        // Joins the current state of each layer, so a change in a single layer is enough to make
        // the text differ.
        return string.Join('/', Enumerable.Range(0, animator.LayerCount).Select(layer => animator.CurrentState(layer).Name));
    }

    private string[] WhatNeverMoves(string place)
    {
        Open(place);
        ToyRound round = new(Here, Finger);
        SceneObject[] still = [.. round.All.Where(static toy => !Scenery.Contains(toy.Name) && !AnswerInAnotherWay.Contains(toy.Name))];
        // Each round touches just those that haven't moved yet, so one movement in up to four
        // rounds clears a toy.
        for (int i = 0; i < Rounds && still.Length > 0; i++)
        {
            still = [.. round.Play(still).Where(static toy => toy.Value.IsStill).Select(static toy => toy.Key)];
            Stage.Run(2);
        }

        // Names instead of objects, because the second visit opens the place anew and has other
        // objects to compare.
        return [.. still.Select(static toy => toy.Name)];
    }

    private void Open(string place)
    {
        Stage.Scenes.Open(place);
        // Without its ways out the scene can't be left through one of them in the middle of a
        // round of touches.
        Here.FindAll<WayOut>().ForEach(static door => door.Destroy());
        Stage.Run(2);
    }
}
