/*
 * Opens the training hall anew for each test, takes its actors with the hero trait, and then
 * drives a selector or a scoreboard that the test builds in that scene by hand. What a selector
 * decides reaches the assertions through one list, to which Listen appends the actor of each
 * selection. Listen therefore has to come before the first click or named actor that should count.
 */
using Bravonauts.Places.RobotTraining;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Other ways to choose a hero than the booth, and the board of the best.</summary>
public sealed class HeroChoiceTests : PlaceTest
{
    private readonly Scene scene;
    private readonly MonoActor[] heroes;
    private readonly List<IActor> chosen = [];

    public HeroChoiceTests()
    {
        scene = Stage.Scenes.Open(SceneName.ValorixTrainingDayTwo_main);
        Stage.Run(0.5f);
        // A snapshot: the first test later searches the scene again and compares what is left with
        // these references.
        heroes = [.. scene.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero))];
    }

    [Fact]
    public void Of_heroes_with_buttons_the_one_who_is_confirmed_stays()
    {
        Button confirm = scene.Create("Confirm").Add<Button>();
        Button[] faces = [.. heroes.Select(_ => scene.Create("Face").Add<Button>())];
        // Zip pairs by position, so the button faces[1] stands for heroes[1].
        UiSingleCharacterSelector choice = scene.Create("Choice").Add<UiSingleCharacterSelector>(it =>
            (it.confirmButton, it.characterButtonMappings) =
                (confirm, [.. heroes.Zip(faces, static (hero, face) => new CharacterButtonMapping { actor = hero, button = face })]));
        Listen(choice);
        Assert.False(confirm.SceneObject.ActiveSelf);
        // Two faces are clicked before the confirmation. The later one wins, and the single entry
        // in the list shows that a face alone selects nobody.
        faces[0].Click();
        faces[1].Click();
        Assert.True(confirm.SceneObject.ActiveSelf);
        confirm.Click();
        Stage.Run(0.1f);
        Assert.Equal([heroes[1]], chosen);
        Assert.Equal([heroes[1]], scene.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero)));
        Assert.True(heroes[1].Has(Traits.Idle));

        // Whoever asks again hears it again.
        confirm.Click();
        Assert.Equal([heroes[1], heroes[1]], chosen);
    }

    [Fact]
    public void Who_is_named_counts_once_after_each_question()
    {
        UnitScriptableStreamEvent asks = new() { Name = "Who?" };
        ActorScriptableStreamEvent names = new() { Name = "You!" };
        Listen(scene.Create("Choice")
            .Add<ComposableSingleCharacterSelector>(it => (it.activationStreamEvent, it.actorSelectedStreamEvent) = (asks, names)));
        // Hero 0 is named before the question and is dropped, hero 1 answers it, and hero 2 comes
        // too late because the question is used up.
        names.Emit(heroes[0]);
        Assert.Empty(chosen);
        asks.Emit(Unit.Default);
        names.Emit(heroes[1]);
        names.Emit(heroes[2]);
        Assert.Equal([heroes[1]], chosen);
    }

    [Fact]
    public void The_board_shows_the_best_first_and_leaves_the_rest_empty()
    {
        List<ScoreboardUI> rows =
            [.. Enumerable.Range(0, 3)
                .Select(_ => new ScoreboardUI { actorSprite = scene.Create("Face").Add<Image>(),
                    scoreText = scene.Create("Score").Add<Label>() })];
        HighscoreTracker board = scene.Create("Board")
            .Add<HighscoreTracker>(it =>
                (it.scoreboardUI, it.actorDataList) = (rows, [new() { actorTrait = Traits.Kippo }, new() { actorTrait = Traits.Thudd }]));
        // Voltan has no entry in actorDataList, so his 99 must not appear although it is the
        // highest. Sorted from the top, 12 and 5 fill two of the three rows, and the third keeps
        // an empty text.
        board.TryUpdateScoreboard(5, heroes.Single(static hero => hero.Has(Traits.Kippo)));
        board.TryUpdateScoreboard(12, heroes.Single(static hero => hero.Has(Traits.Thudd)));
        board.TryUpdateScoreboard(99, heroes.Single(static hero => hero.Has(Traits.Voltan)));
        Assert.Equal(["12", "5", ""], rows.Select(static row => row.scoreText!.text));
    }

    private void Listen(ICharacterSelector<SingleCharacterSelection> choice)
    {
        // The subscription lasts as long as the selector's stream; the short run lets the new
        // component start before the test touches it.
        choice.MadeSelections.Subscribe(selection => chosen.Add(selection.Actor));
        Stage.Run(0.1f);
    }
}
