/*
 * Plays the opening of a level while `PlayLevels` already waits for cats to be fetched.
 * `BringInHeroes` starts the quest of each hero it holds, and once these have ended or run out of
 * time, `Kidnap` sends the cutscene cats off one after the other. Each hero is given free when its
 * own entrance ends, so one can be played with while another is still coming in. The count of
 * wanted cats isn't touched here.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>How a level begins: the heroes come in, and cats float away before their eyes.</summary>
public sealed partial class KippoCatRescueLevelManager
{
    /// <summary>Then play begins, wherever a hero is.</summary>
    private const float LongestEntrance = 8;
    private const float SecondsBetweenCats = 0.4f;
    private const float SecondsOfFloating = 6;
    private const float SecondsUntilCatNotices = 0.2f;
    private const float SecondsBetweenLooks = 0.25f;
    private const float SecondsUntilHeroNotices = 0.7f;

    private void BringInHeroes(List<CutsceneCat> kidnapped)
    {
        // Heroes held elsewhere during `TryResetLevel` get a second try. One that still can't be
        // borrowed is left out below, so nobody waits for it.
        persistentActorMappings.FindAll(hero => !Has(hero.Actor)).ForEach(PutAtStart);
        activityTracker.SignalAsActive(persistentActorMappings[0].Actor);
        Join.AllEnded(persistentActorMappings.Where(hero => Has(hero.Actor)).Select(BringIn))
            .Take(1)
            .WhenEnded()
            .Subscribe(_ => StartRoutine(Kidnap(kidnapped)))
            .AddTo(this);
    }

    /// <summary>Ends when the hero is there and the child's to play with.</summary>
    private Observable<Unit> BringIn(PersistentActorPositionMapping hero) =>
        Cold.Attempt(() => hero.Quest.StartQuest(hero.Actor, this), this).WhenEnded().Timeout(LongestEntrance, Unit.Default).Take(1).Do(_ =>
        {
            // Freed before the looks begin, so that a tap can borrow it through `GymWays` at once.
            Free(hero.Actor);
            After.Seconds(SecondsUntilHeroNotices).SelectMany(_ => LookAfterCats(hero)).Subscribe().AddTo(this);
        });

    /// <summary>Only whoever has nothing better to do.</summary>
    private Observable<Unit> LookAfterCats(PersistentActorPositionMapping hero)
    {
        IActor actor = hero.Actor;
        Vector3 front = hero.AnchoringComponent.GetPosition("default") - Vector3.UnitZ;
        Vector3 cats = custsceneCatPositionMappings[0].SpawnPoint;
        // Lerp at 0.7 lies nearer to the hero than to the cats: front (0, 0, -1) and cats (10, 5,
        // 0) give (3, 1.5, -0.7). The owner is read once, when this method runs, and the remaining
        // looks are dropped when the hero changes hands.
        return turnToBehaviourDescriptor.SuggestMoveTo(CastingService, actor, Vector3.Lerp(cats, front, 0.7f))
            .SelectMany(_ => heroReactionBehaviourDescriptor.Suggest(CastingService, actor))
            .SelectMany(_ => heroDisappointedBehaviourDescriptor.Suggest(CastingService, actor))
            .SelectMany(_ => turnToBehaviourDescriptor.SuggestMoveTo(CastingService, actor, front))
            .AsUnitObservable()
            .WhileOwned(CastingService, actor, CastingService.GetActorOwner(actor));
    }

    private IEnumerator Kidnap(List<CutsceneCat> cats)
    {
        audioService.PlaySoundGroup(cutsceneCatMusicStingSoundGroup, Transform.Position);
        foreach (CutsceneCat cat in cats)
        {
            yield return Wait.Seconds(SecondsBetweenCats);
            FloatAway(cat);
        }
    }

    private void FloatAway(CutsceneCat cat)
    {
        IAnchoringComponent anchoring = cat.Actor.GetActorComponent<IAnchoringComponent>()!;
        audioService.PlaySoundGroup(cutsceneCatDisappearedSoundGroup, anchoring.GetPosition("default"));
        PutBubbleOn(cat.Actor);
        Stay stay = CastingService.BeginStay(cat.Actor, this);
        Observable<Unit> floating = ((MonoActor)cat.Actor).Transform.MoveTo(cat.EndPoint, SecondsOfFloating).Ease(Ease.InQuad)
            .ToObservable().AsUnitObservable();
        Observable<Unit> reaction = After.Seconds(SecondsUntilCatNotices)
            .SelectMany(_ => Cold.Attempt(() => catReactionQuestObject!.Get<IActorQuest>()!.StartQuest(cat.Actor, this), this).WhenEnded());
        Observable<Unit> isOut = Every.Seconds(SecondsBetweenLooks).Where(_ => !mainCamera.Sees(anchoring.GetPosition("default")));
        // Whichever comes first removes the cat: both the flight and the reaction have ended, or
        // one of the looks finds it out of the picture.
        Join.AllEnded([floating, reaction]).Merge(isOut).Take(1).Subscribe(_ => cat.Actor.DestroyIt()).AddTo(stay);
    }
}
