/*
 * Tests the two controllers that show messages in a shared view: one for errors, one for yes-or-no
 * popups. Both put a copy of a template under the parent, show the view, and on an answer hide it
 * and remove the copy. The tests follow the returned observable, click buttons, and compare the
 * answers with the view's visibility and the number of copies left.
 */
using Bravonauts.Menus;
using R3;

namespace Bravonauts.Tests.Menus;

public sealed class MessagesTests : StageTest
{
    private readonly Button yes;
    private readonly Button no;
    private readonly Button close;
    private readonly UIView view;
    private readonly UIRect parent;

    public MessagesTests()
    {
        Canvas canvas = Scene.Create("Canvas").Add<Canvas>();
        (yes, no, close) = (AddButton("Yes"), AddButton("No"), AddButton("Close"));
        view = canvas.AddElement<UIRect>("View", default).SceneObject.Add<UIView>(it => it.startsHidden = true);
        parent = canvas.AddElement<UIRect>("Messages", default);

        Button AddButton(string name) => canvas.AddElement<Image>(name, default).SceneObject.Add<Button>();
    }

    /// <summary>
    /// Destroyed children may still hang under the parent, so they are left out of the count.
    /// </summary>
    private int Copies => parent.Transform.Children.Count(child => !child.SceneObject.IsDestroyed);

    [Fact]
    public void A_message_shows_when_somebody_follows_it_answers_once_and_leaves_nothing_behind()
    {
        ErrorMessageUIController messages = Scene.Create("Errors").Add<ErrorMessageUIController>(it =>
        {
            (it.uiView, it.errorMessageUIParent, it.hiderButtons) = (view, parent, [close, no]);
            (it.continueYesButtons, it.continueNoButtons) = ([yes], [no]);
        });
        Stage.Run(0.1f);
        List<bool> answers = [];
        // Making the observable shows nothing. The view opens only once somebody subscribes.
        Observable<bool> question = messages.ContinuableErrorMessageObservable(new SceneObject("Old"));
        Assert.False(view.IsShown.Value);
        question.Subscribe(answers.Add);
        // A newer message takes the place of the old one, so there is one copy, not two. The
        // question asked before can still be answered.
        messages.ShowNonReactiveErrorMessage(new SceneObject("New"));
        Stage.Run(0.1f);
        Assert.Equal((true, 1), (view.IsShown.Value, Copies));

        // "No" both hides the message and answers it. The question is then settled, so the click
        // on "Yes" adds no second answer.
        no.Click();
        yes.Click();
        Stage.Run(0.1f);
        Assert.Equal([false], answers);
        Assert.Equal((false, 0), (view.IsShown.Value, Copies));
    }

    /// <summary>
    /// A tap on the background counts as a "No".
    /// </summary>
    [Theory]
    [InlineData("Yes", true)]
    [InlineData("No", false)]
    [InlineData("Around", false)]
    public void A_popup_goes_before_its_answer_comes(string tapped, bool answer)
    {
        PopupController popups = Scene.Create("Popups")
            .Add<PopupController>(it => (it.uiView, it.messageUIParent, it.backgroundButton) = (view, parent, close));
        SceneObject template = new("Question");
        // These buttons belong to the template. The popup shows a copy, so the test looks up the
        // button to click by name under the parent.
        Button ownYes = new SceneObject("Yes", template.Transform).Add<Button>();
        Button ownNo = new SceneObject("No", template.Transform).Add<Button>();
        YesNoMessage question = template.Add<YesNoMessage>(it => (it.yesButton, it.noButton) = (ownYes, ownNo));
        List<(bool, bool)> answers = [];
        // Stores the visibility at the moment of the answer. A false there proves that the popup
        // was hidden before the answer was given, so a follower can open another one straight
        // away.
        popups.YesNoMessageObservable(question).Subscribe(given => answers.Add((given, view.IsShown.Value)));
        Stage.Run(0.1f);
        Assert.True(view.IsShown.Value);

        (tapped == "Around" ? close : parent.SceneObject.Find(tapped)!.Get<Button>()!).Click();
        Stage.Run(0.1f);
        Assert.Equal([(answer, false)], answers);
        Assert.Equal(0, Copies);
    }
}
