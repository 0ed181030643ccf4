using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>A screen: registers itself while it is up, listens meanwhile, and may take the back key.</summary>
public abstract class ScreenBase : Component
{
    /// <summary>Frames a second that the making of rows leaves room for.</summary>
    private const int c_fastestFrames = 30;

    /// <summary>The player can close it, and fights and lessons wait until then.</summary>
    public bool IsClosable
    {
        get => field || (PageTab is { } tab && SceneStateManager.Instance?.CurrentlyOpenBottomMenu() == tab);
        set;
    }

    /// <summary>The tab that opens one of the screen's pages. While that page is open, even a permanent screen can be closed.</summary>
    public BottomBarButtonType? PageTab { get; set; }

    /// <summary>It stays up for the whole run.</summary>
    public bool IsPermanent { get; set; }

    public SceneName SceneName { get; set; }

    public List<Canvas> Canvases { get; } = [];

    public GameText? HeaderText { get; set; }

    public GameText? SubHeaderText { get; set; }

    /// <summary>A camera of the screen's own; it takes the place of the one that shows the world.</summary>
    public SceneCamera? SceneSpecificCamera { get; set; }

    /// <summary>The world stays visible whatever the screen does.</summary>
    public bool IgnoreForceCameraToggle { get; set; }

    /// <summary>Assigns the screen's camera to its canvases; without one they are drawn on top of the world.</summary>
    public virtual void Initialize()
    {
        if (SceneSpecificCamera != null)
        {
            ToggleCameras(toggleOnScreenCamera: true);
            App.UIEventManager.CameraChanged(SceneSpecificCamera);
        }

        foreach (var canvas in Canvases)
        {
            canvas.WorldCamera = SceneSpecificCamera;
            if (SceneSpecificCamera == null)
                canvas.SortingLayer = "UI";
        }
    }

    /// <summary>Closes the screen and its whole scene.</summary>
    public virtual void CloseScreen() => SceneStateManager.Instance?.Unload(SceneName);

    /// <summary>Whether the screen takes the back key for itself.</summary>
    public virtual bool BackButtonPressed() => false;

    /// <summary>Closes the screen because something else begins, and leaves its question unanswered.</summary>
    public virtual void MakeWay() => BackButtonPressed();

    /// <summary>Shows the text of that name as the screen's title.</summary>
    public void SetHeader(string key) => LocalizationUtil.SetText(HeaderText, key);

    public void SetSubHeader(string key) => LocalizationUtil.SetText(SubHeaderText, key);

    protected override void OnEnable() => RegisterScreen();

    protected override void OnDisable() => UnregisterScreen();

    /// <summary>Subscribe to events here.</summary>
    protected virtual void AddEvents()
    {
    }

    /// <summary>Unsubscribe here.</summary>
    protected virtual void RemoveEvents()
    {
    }

    /// <summary>Fill in what the screen shows.</summary>
    protected virtual void RefreshScreen()
    {
    }

    protected virtual void ScreenClosed()
    {
    }

    /// <summary>Makes rows of a list before it first opens, a few in each frame.</summary>
    protected void MakeRowsInAdvance(Poolable template, int count)
    {
        if (count == 0)
            return;
        var rows = new ObjectPoolPrewarmerProfile { PoolablePrewarmData = { (template, (uint)count) } };
        var pool = ObjectPoolManager.Instance.GetPoolScope(ObjectPoolScope.GenericScopeID)!;
        StartSequence(rows.Prewarm(pool, c_fastestFrames));
    }

    protected void RegisterScreen()
    {
        SceneStateManager.Instance?.RegisterScreen(this);
        AddEvents();
        RefreshScreen();
    }

    protected void UnregisterScreen()
    {
        // Unregister even if closing throws, or fights would wait for the screen for ever.
        try
        {
            ToggleCameras(toggleOnScreenCamera: false);
            App.UIEventManager.CameraChanged(null);
            RemoveEvents();
            ScreenClosed();
        }
        finally
        {
            SceneStateManager.Instance?.UnregisterScreen(this);
        }
    }

    protected void ToggleCameras(bool toggleOnScreenCamera)
    {
        if (IgnoreForceCameraToggle)
            return;
        if (SceneSpecificCamera != null)
            SceneSpecificCamera.Enabled = toggleOnScreenCamera;
        if (GameCamera.Instance?.Camera is { } world && world != null)
            world.Enabled = !toggleOnScreenCamera;
    }
}
