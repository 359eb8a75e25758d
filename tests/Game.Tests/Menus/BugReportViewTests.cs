/*
 * Tests the bug report view from the offer to the closing of the last message. Support stands in
 * for the service and counts requests, while Panel records message names and leaves it to the test
 * when a message closes. A test sets up Support, calls Open, clicks, and then steers the outcome
 * through Answer and Closed. That makes visible what the view does between a request, its answer
 * and the message about it.
 */
using Bravonauts.App;
using Bravonauts.Menus;
using R3;

namespace Bravonauts.Tests.Menus;

public sealed class BugReportViewTests : StageTest
{
    private readonly Support support = new();
    private readonly Panel shown = new();

    private BugReportUIController View { get; set; } = null!;

    private UIPanel Question => View.modalView!;

    /// <summary>
    /// The offer needs both an active service and an identifier. The identifier itself is shown
    /// even when the service is inactive, as the second case demands.
    /// </summary>
    [Theory]
    [InlineData(true, "abc", true, true)]
    [InlineData(false, "abc", true, false)]
    [InlineData(true, "", false, false)]
    public void It_is_offered_only_where_a_report_can_arrive(bool isActive, string identifier, bool showsIdentifier, bool isOffered)
    {
        (support.IsServiceActive, support.UUID) = (isActive, identifier);
        Open();
        Assert.Equal(showsIdentifier, View.uuidText!.SceneObject.ActiveSelf);
        Assert.Equal(isOffered, View.showBugReportButton!.SceneObject.ActiveSelf);
    }

    [Fact]
    public void Two_quick_taps_send_one_report_after_the_other_and_a_success_ends_the_offer()
    {
        Open();
        View.showBugReportButton!.Click();
        Stage.Run(0.3f);
        Assert.Equal(1, Question.Get<CanvasGroup>()!.alpha);

        View.sendBugReportButton!.Click();
        // The second tap isn't lost, but it has to wait: Asked stays at 1 until the first report
        // has been answered and its message closed.
        View.sendBugReportButton.Click();
        Assert.Equal(1, support.Asked);
        support.Answer(Delivery.Failed);
        // Gives the question time to fade out. The failure message is up by now, and the second
        // request is still held back.
        Stage.Run(0.8f);
        Assert.Equal(0, Question.Get<CanvasGroup>()!.alpha);
        Assert.Equal(["failed"], shown.Texts);
        Assert.Equal(1, support.Asked);

        // Closing the failure message lets the waiting tap through. The offer remains, since the
        // report didn't arrive.
        shown.Closed.OnNext(Unit.Default);
        Assert.True(View.showBugReportButton.SceneObject.ActiveSelf);
        Assert.Equal(2, support.Asked);
        support.Answer(Delivery.Arrived);
        Assert.Equal(["failed", "sent"], shown.Texts);
        // Even after a success the button stays until the message has been closed.
        Assert.True(View.showBugReportButton.SceneObject.ActiveSelf);
        shown.Closed.OnNext(Unit.Default);
        Assert.False(View.showBugReportButton.SceneObject.ActiveSelf);
    }

    private void Open()
    {
        // The service is bound before the view is added, so that it is there when the view looks
        // for it.
        Scene.Container.Bind<IBugReportService>(support);
        View = Scene.Create("View").Add<BugReportUIController>(it =>
        {
            it.errorMessageController = shown;
            it.modalView = Make<UIPanel>();
            it.uuidText = Make<Label>();
            (it.showBugReportButton, it.sendBugReportButton, it.hideBugReportButton) = (Make<Button>(), Make<Button>(), Make<Button>());
            (it.bugReportSucceededMessage, it.bugReportFailedMessage) = (new SceneObject("sent"), new SceneObject("failed"));
        });
        Stage.Step();
    }

    private T Make<T>() where T : Component, new() => Scene.Create(typeof(T).Name).Add<T>();

    private enum Delivery
    {
        Arrived,
        Failed,
    }

    private sealed class Support : IBugReportService
    {
        /// <summary>
        /// Replaced on each request, so Answer always speaks to the most recent one.
        /// </summary>
        private Subject<BugReportResult> answer = new();

        public bool IsServiceActive { get; set; } = true;

        public string UUID { get; set; } = "abc";

        public int Asked { get; private set; }

        public Observable<BugReportResult> BugReportStream()
        {
            Asked++;
            return answer = new Subject<BugReportResult>();
        }

        public void Answer(Delivery how)
        {
            // Held in a local because handling the result may start another request, which
            // replaces the field. Both calls below must go to the same subject.
            Subject<BugReportResult> asked = answer;
            if (how == Delivery.Failed)
            {
                // A failure arrives as a failed completion without any value before it, which is a
                // different path from a result that reports success.
                asked.OnCompleted(Result.Failure(new InvalidOperationException("Internet Error")));
                return;
            }

            asked.OnNext(BugReportResult.Success);
            asked.OnCompleted();
        }
    }

    private sealed class Panel : IErrorMessageUIController
    {
        public List<string> Texts { get; } = [];

        public Subject<Unit> Closed { get; } = new();

        /// <summary>
        /// The name is recorded on subscription, not when the observable is made. Take(1) completes
        /// the message the first time it is closed.
        /// </summary>
        public Observable<Unit> ErrorMessageObservable(SceneObject template) => Cold.Defer(() =>
        {
            Texts.Add(template.Name);
            return Closed.Take(1);
        });

        public Observable<bool> ContinuableErrorMessageObservable(SceneObject template) => Observable.Empty<bool>();

        public void ShowNonReactiveErrorMessage(SceneObject template) => Texts.Add(template.Name);
    }
}
