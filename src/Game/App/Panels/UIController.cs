/*
 * Keeps a history of panel requests and shows its last entry, one container for each layer.
 * Opening, closing and returning to the root either run at once or, while transitioning is set,
 * join commandQueue. Show loads a template and goes on to Replace, which fades the new panel in,
 * or to GiveUp; Uncover instead brings back a panel that still lies beneath. Each of these clears
 * transitioning at its end, and the waiting commands run only after that.
 */
using R3;

namespace Bravonauts.App;

/// <summary>
/// Opens panels from their templates and fades between them. What is asked for during a fade waits until it is over,
/// so no two of them overlap, however quickly a child taps.
/// </summary>
public sealed class UIController : Component, IUIController
{
    /// <summary>One parent for the panels of each layer.</summary>
    public UIRect[] panelContainers = [];
    public float panelTransitionTime = 0.25f;

    /// <summary>From the root panel to the active one.</summary>
    private readonly List<PanelRequest> panelHistory = [];

    /// <summary>By layer: what stands there.</summary>
    private readonly Dictionary<int, PanelRequest> shown = [];
    private readonly ObservableValue<bool> isOnRootPanel = new();
    private readonly Subject<UIPanel> activatedPanel = new();
    private readonly Queue<Action> commandQueue = new();
    private UIPanel? activePanel;
    private bool transitioning;

    public ReadOnlyObservableValue<bool> IsOnRootPanel => isOnRootPanel;

    public Observable<UIPanel> ActivatedPanel => activatedPanel;

    public float PanelTransitionTime => panelTransitionTime;

    public void OpenPanel(PanelRequest request)
    {
        if (transitioning)
        {
            Log.Info($"UIController::OpenPanel: Equeuing open panel {request.panelAsset}");
            // The waiting command calls OpenPanel anew, so whether the panel is already active is
            // decided when its turn comes, not now.
            commandQueue.Enqueue(() => OpenPanel(request));
        }
        else if (panelHistory.Count > 0 && panelHistory[^1] == request)
        {
            Log.Info($"UIController::OpenPanel: Trying to open currently active panel. Dismissing request. {request.panelAsset}");
        }
        else
        {
            Show(request, isNew: true);
        }
    }

    public void SetRootPanel(PanelRequest request)
    {
        if (panelHistory.Count > 0)
        {
            panelHistory[0] = request;
        }
        else
        {
            // The only entry is also the last one, which OpenPanel takes for the active panel and
            // dismisses. ReturnToRootPanel does show it.
            panelHistory.Add(request);
        }
    }

    public void CloseActivePanel()
    {
        if (transitioning)
        {
            commandQueue.Enqueue(CloseActivePanel);
            return;
        }

        if (panelHistory.Count > 1)
        {
            int closingLayer = panelHistory[^1].layer;
            panelHistory.RemoveAt(panelHistory.Count - 1);
            // With A and B on layer 0 and C on layer 1, closing C uncovers B, which was never
            // taken away. Closing B then has to load A again, since B had replaced it.
            if (panelHistory[^1].layer < closingLayer)
            {
                Uncover(panelHistory[^1]);
            }
            else
            {
                Show(panelHistory[^1], isNew: false);
            }
        }

        RefreshIsOnRootPanel();
    }

    public void ReturnToRootPanel()
    {
        if (transitioning)
        {
            commandQueue.Enqueue(ReturnToRootPanel);
            return;
        }

        if (panelHistory.Count == 0)
        {
            return;
        }

        panelHistory.RemoveRange(1, panelHistory.Count - 1);
        PanelRequest root = panelHistory[0];
        for (int layer = 0; layer < panelContainers.Length; layer++)
        {
            if (layer != root.layer)
            {
                Clear(layer);
            }
        }

        Show(root, isNew: false);
    }

    /// <summary>Puts a fresh copy of the panel in place of whatever its layer holds.</summary>
    private void Show(PanelRequest request, bool isNew)
    {
        // Two children mean that an old panel is still waiting to be destroyed beside a new one.
        // The request is dropped before the history or transitioning changes.
        if (IsCrowded(request.layer))
        {
            return;
        }

        // Must be set before the load begins, so that requests made while it runs wait. The old
        // panel stays visible meanwhile but takes no touches.
        transitioning = true;
        UIPanel? previous = PanelOn(request.layer);
        previous?.SetActive(false);
        if (isNew)
        {
            panelHistory.Add(request);
        }

        Stage.Get<Templates>().Load(new TemplateReference(request.panelAsset)).Ended.Subscribe(load =>
        {
            if (load.Template?.Get<UIPanel>() is { } template)
            {
                Replace(previous, template, request);
            }
            else
            {
                GiveUp(previous, isNew);
            }
        }).AddTo(this);
    }

    private void Replace(UIPanel? previous, UIPanel template, PanelRequest request)
    {
        shown[request.layer] = request;
        UIPanel panel = template.Spawn(panelContainers[request.layer].Transform);
        panel.Setup(this);
        // The new panel takes no touches until its fade is over.
        panel.SetActive(false);
        panel.FadeIn(panelTransitionTime);
        previous?.FadeOut(panelTransitionTime);
        activePanel = panel;
        RefreshIsOnRootPanel();
        if (panel.GetInChildren<Canvas>() is { } canvas)
        {
            canvas.sortingOrder = request.layer;
        }

        After.RealSeconds(panelTransitionTime).SelectMany(_ => After.Frames()).Subscribe(_ =>
        {
            // Cleared before listeners and waiting commands run, or their requests would only join
            // the queue again. A listener that opens a panel here therefore comes before what is
            // already waiting.
            transitioning = false;
            panel.SetActive(true);
            previous?.SceneObject.Destroy();
            activatedPanel.OnNext(panel);
            RunWaitingCommands();
        }).AddTo(this);
    }

    /// <summary>A panel that can't be loaded leaves everything as it was.</summary>
    private void GiveUp(UIPanel? previous, bool isNew)
    {
        if (isNew)
        {
            // Other commands have waited since Show added its entry, so the last one is still the
            // one to take back.
            panelHistory.RemoveAt(panelHistory.Count - 1);
        }

        previous?.SetActive(true);
        transitioning = false;
        RunWaitingCommands();
    }

    /// <summary>
    /// Takes everything away from over the panel, which is still there. It is not if others were opened beneath the closing
    /// one, or if it was only named as the root; then it comes anew.
    /// </summary>
    private void Uncover(PanelRequest request)
    {
        for (int layer = request.layer + 1; layer < panelContainers.Length; layer++)
        {
            Clear(layer);
        }

        transitioning = true;
        After.RealSeconds(panelTransitionTime).Subscribe(_ =>
        {
            transitioning = false;
            activePanel = PanelOn(request.layer);
            // The null test comes first because a layer that never held a panel has no entry in
            // shown, and reading it would throw. A different request there means that another
            // panel has since replaced this one.
            if (activePanel == null || shown[request.layer] != request)
            {
                Show(request, isNew: false);
                return;
            }

            activePanel.SetActive(true);
            RunWaitingCommands();
        }).AddTo(this);
    }

    private void Clear(int layer)
    {
        if (PanelOn(layer) is { } panel)
        {
            panel.SetActive(false);
            panel.FadeOut(panelTransitionTime);
            // The panel lives on until its fade is over, so PanelOn can still find it during that
            // time.
            After.RealSeconds(panelTransitionTime).Subscribe(_ => panel.SceneObject.Destroy()).AddTo(this);
        }
    }

    private void RunWaitingCommands()
    {
        // Commands that start no fade, such as closing on the root panel, run one after another.
        // The first that starts one sets transitioning and ends the loop; the rest wait for the
        // end of that fade.
        while (!transitioning && commandQueue.TryDequeue(out Action? command))
        {
            command();
        }
    }

    private bool IsCrowded(int layer)
    {
        int living = 0;
        foreach (Transform child in panelContainers[layer].Transform.Children)
        {
            living += child.SceneObject.Exists() ? 1 : 0;
        }

        return living > 1;
    }

    /// <summary>
    /// A layer's number is its index in panelContainers, so a request for a layer without a
    /// container throws.
    /// </summary>
    private UIPanel? PanelOn(int layer) => panelContainers[layer].GetInChildren<UIPanel>();

    /// <summary>
    /// An empty history counts as being on the root too, as there is nothing to go back to.
    /// </summary>
    private void RefreshIsOnRootPanel() => isOnRootPanel.Value = panelHistory.Count < 2;
}
