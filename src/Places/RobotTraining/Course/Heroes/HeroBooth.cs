/*
 * Builds the booth where a hero is picked and hands its controls to one CycleActorsActivity. AddTo
 * first makes the objects the child touches, because the activity's settings refer to them: two
 * side panels for cycling, one object for opening the choice again, and a touch box for making it.
 * It then returns the activity, which the course controller listens to for each selection.
 */
using Bravonauts.Activities;
using Bravonauts.Navigation;
using Bravonauts.Quests;
using Bravonauts.Sounds;
using Bravonauts.Triggers;

namespace Bravonauts.Places.RobotTraining;

/// <summary>Where the child chooses who runs the course.</summary>
internal static class HeroBooth
{
    private static readonly Vector3 Place = new(-0.4f, 0, 1.4f);

    public static CycleActorsActivity AddTo(Scene scene)
    {
        SceneObject booth = CourseLooks.Booth.AddTo(scene, Place);
        booth.AnswerTouch("sfx_knock");
        SceneObject left = AddArrow(CourseLooks.LeftPanel, -1);
        SceneObject right = AddArrow(CourseLooks.RightPanel, 1);
        SceneObject again = CourseLooks.Again.AddTo(scene, Place + new Vector3(0, 3.75f, -0.6f));
        again.AnswerTouch("sfx_bell", Particles.Sparkle);
        again.Add<TouchTrigger>();
        // This object has no look of its own. It only carries the box that takes the tap for
        // choosing whoever is in the booth.
        SceneObject choice = scene.Create("Choice of a hero", Place);
        choice.AddTouchBox(new Vector3(0, 1.2f, -0.8f), new Vector3(2.2f, 2.5f, 0.2f));
        choice.Add<HeardWhenTouched>();
        choice.Add<TouchTrigger>();
        // One point serves as the centre and as the goal of the walk, so moving Place moves both.
        // The hidden point lies 30 below the ground.
        Transform center = scene.Point(Place);
        return booth.Add<CycleActorsActivity>(it =>
        {
            // Assign the prefabs before the mappings: the next statement reads them back and pairs
            // them with RobotHeroes.All by position. Filtering or sorting only one of the two
            // lists would give heroes the wrong trait.
            it.actorPrefabs = [.. RobotHeroes.All.Select(static hero => CastFigure.Make(hero.Figure).Get<MonoActor>()!)];
            it.actorTraitMappings = [.. RobotHeroes.All.Zip(it.actorPrefabs,
                static (hero, prefab) => new ActorTraitMapping { actorPrefab = prefab, trait = hero.Trait })];
            (it.activateActivityTriggerObject, it.makeSelectionTriggerObject) = (again, choice);
            (it.cycleLeftTriggerObject, it.cycleRightTriggerObject, it.promptableObjects) = (left, right, [left, right]);
            (it.centerPoint, it.navigateToPoint, it.hiddenPoint) = (center, center, scene.Point(new Vector3(0, -30, 0)));

            // Beside the booth one sees where the first who has a wish will stand.
            it.cameraTargetObject = PlaySetViews.CloseUp(scene, new Vector3(4.2f, 0.2f, Place.Z), width: 15.4f).SceneObject;
            it.navigationStrategySelector =
                booth.Add<NavigationStrategySelector>(way =>
                    way.fallbackNavigationStrategyObject = scene.Carrier<GoToNavigationStrategy>());
            it.onMadeSelectionQuestObject = scene.Carrier<GoToQuest>(quest => quest.target = scene.Point(Place + new Vector3(1.7f, 0, -3.2f)));
            it.pegActivityAction = booth.Add<PegActivityAction>(pegs =>
            {
                (pegs.parentActivityObject, pegs.allowDragAway) = (booth, false);
                pegs.snapPegs = [PlaySetHandling.AddPeg(scene.Point(Place), Traits.Sitting)];
                pegs.beforeDraggingActorFilterObject = scene.FilterFor(Traits.Hero);
            });
            it.onCycleCharacterSound = new SoundData("sfx_vtdt_hero_changes");
            (it.onMadeSelectionSound, it.onCharacterSelectionStartedSound) =
                (new SoundData("sfx_vtdt_hero_chosen"), new SoundData("sfx_vtdt_hero_changes"));
        });

        SceneObject AddArrow(Model look, int side)
        {
            // With side -1 or 1 the panels stand mirrored, PanelMiddle to either side of the
            // booth's X of -0.4.
            SceneObject panel = look.AddTo(scene, Place + new Vector3(side * CourseLooks.PanelMiddle, 0, CourseLooks.PanelDepth));
            panel.AnswerTouch("sfx_Zbv_byo_ui_button_on");
            panel.Add<TouchTrigger>();
            // A prompt makes the panel answer as if it were touched. The AnswersTouch is fetched
            // right here, so AnswerTouch has to come earlier.
            panel.Add<MonoPromptable>(it => it.onPrompted.Call(panel.Get<AnswersTouch>()!, static panel => panel.Answer()));
            return panel;
        }
    }
}
