using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Moves a big cat: it eats with every bite of its generator, and cheers when a rival is beaten.</summary>
public class CatAnimator : Component
{
    private const string c_skillWithAPose = "Skill_2";
    private const float c_eatTimeMaxFrequency = 0.1f;

    private BaseGenerator? m_generator;
    private bool m_isClickerCat;
    private float m_eatTime;
    private bool m_delayedEat;

    public Animator Animator { get; set; } = null!;

    public void Initialize(BaseGenerator? generator)
    {
        m_generator = generator;
        m_isClickerCat = generator is ClickerBaseGenerator;
    }

    public void TriggerCheer() => Animator.SetTrigger(CatMovements.CheerTrigger);

    /// <summary>Jumps for joy as long as a fight's end is called out.</summary>
    public void TriggerRejoicing() => Animator.SetTrigger(CatMovements.RejoiceTrigger);

    public void SetCryingAnimation(bool cry) => Animator.SetBool(CatMovements.CryingSwitch, cry);

    public void OnSkillApplied(Skill skill, bool isPlayerSkill)
    {
        if (isPlayerSkill && skill.Definition.ID == c_skillWithAPose)
            Animator.SetTrigger(CatMovements.SkillTrigger);
    }

    protected override void OnEnable()
    {
        Animator.Play(CatClips.Blink, layer: 1);
        Animator.Seek(Stage.Random.NextSingle() * CatMovements.Clips.Get(CatClips.Blink).Length, layer: 1);
        if (App.Instance is not null)
            AddEvents();
    }

    protected override void OnDisable()
    {
        if (App.Instance is not null)
            RemoveEvents();
    }

    protected virtual void AddEvents()
    {
        var bus = App.GameEventManager;
        bus.OnGeneratedVisuals += OnGenerated;
        bus.OnFoodItemStateChanged += OnFoodItemStateChanged;
        bus.OnBossEnded += OnBossEnded;
        bus.OnSkillApplied += OnSkillApplied;
    }

    protected virtual void RemoveEvents()
    {
        var bus = App.GameEventManager;
        bus.OnGeneratedVisuals -= OnGenerated;
        bus.OnFoodItemStateChanged -= OnFoodItemStateChanged;
        bus.OnBossEnded -= OnBossEnded;
        bus.OnSkillApplied -= OnSkillApplied;
    }

    protected virtual void OnGenerated(BaseGenerator generator)
    {
        if (!ReferenceEquals(generator, m_generator))
            return;
        if (!m_isClickerCat)
        {
            EngineLog.Info("Not the clicker");
            TriggerCheer();
            return;
        }

        m_delayedEat = m_eatTime > 0;
        if (m_delayedEat)
            return;
        m_eatTime = c_eatTimeMaxFrequency;
        Animator.SetTrigger(CatMovements.EatTrigger);
    }

    protected virtual void OnFoodItemStateChanged(FoodItem item)
    {
        if (m_isClickerCat)
            Animator.SetTrigger(CatMovements.EatTrigger);
    }

    protected virtual void OnBossEnded(BossResult result)
    {
        if (result == BossResult.Won)
            TriggerRejoicing();
    }

    protected override void OnUpdate()
    {
        if (m_eatTime <= 0)
            return;
        m_eatTime = Math.Max(0, m_eatTime - Stage.Time.Delta);
        if (m_eatTime == 0 && m_delayedEat && m_generator is { } generator)
            OnGenerated(generator);
    }
}
