// Painted-looking surfaces: light falls in soft-edged steps, edges catch the sky.
// A vertex whose opacity is below 1 glows by itself.
uniform vec4 _Color;
uniform sampler2D _MainTex;
uniform vec4 _MainTex_Place;
uniform float _Outline;
uniform vec4 _OutlineColor;
uniform vec4 _Rim;

#ifdef VERTEX
out vec3 world;
out vec3 normal;
out vec4 tint;
out vec2 uv;
#ifdef LIGHTMAPPED
out vec2 lightUv;
uniform vec4 LightMapPlace;
#endif

void main()
{
    place(world, normal);
#ifdef SWAY
    // The second coordinate is the height above the root. Gusts pass over the land.
    float gust = 0.6 + 0.4 * sin(TIME * 0.7 - world.x * 0.22 + world.z * 0.08);
    world.xz += vec2(sin(TIME * 1.3 + world.x * 0.5 + world.z) + gust, cos(TIME * 1.1 + world.z * 0.6) * 0.6) * min(Uv.y * 0.09, 0.14) * gust;
#endif
    tint = Color;
    uv = Uv * _MainTex_Place.xy + _MainTex_Place.zw;
#ifdef LIGHTMAPPED
    lightUv = Uv2 * LightMapPlace.xy + LightMapPlace.zw;
#endif
    gl_Position = toPicture(world);
#ifdef OUTLINE
    // The same width on the picture at any distance, but never thicker than the model can carry.
    vec4 beside = toPicture(world + normal);
    vec2 way = beside.xy / max(beside.w, 0.001) - gl_Position.xy / max(gl_Position.w, 0.001);
    way.x *= PICTURE_SIZE.x / PICTURE_SIZE.y;
    way = normalize(way + vec2(1e-6));
    way.x *= PICTURE_SIZE.y / PICTURE_SIZE.x;
    gl_Position.xy += way * _Outline * min(0.004 * gl_Position.w, 0.05);
#endif
}
#else
in vec3 world;
in vec3 normal;
in vec4 tint;
in vec2 uv;
#ifdef LIGHTMAPPED
in vec2 lightUv;
uniform sampler2D LightMap;
#endif
uniform sampler2DShadow ShadowMap;

float shadow(vec3 at)
{
    vec3 place = (mat4(View[12], View[13], View[14], View[15]) * vec4(at, 1.0)).xyz * 0.5 + 0.5;
    if (SUN_SHADOW == 0.0 || any(greaterThan(abs(place - 0.5), vec3(0.5))))
        return 1.0;
    place.z -= 0.002;
    vec2 next = 1.1 / vec2(textureSize(ShadowMap, 0));
    float clear = texture(ShadowMap, place + vec3(next.x, next.y * 0.4, 0.0)) + texture(ShadowMap, place + vec3(-next.x * 0.4, next.y, 0.0))
        + texture(ShadowMap, place - vec3(next.x, next.y * 0.4, 0.0)) + texture(ShadowMap, place + vec3(next.x * 0.4, -next.y, 0.0));
    return smoothstep(0.2, 0.8, clear * 0.25);
}

#ifdef OPENS
// Lets the eye through to the focus: nothing is left near the line, and fewer and fewer dots towards it.
void open(vec3 at)
{
    vec3 way = FOCUS - EYE;
    float along = dot(at - EYE, way) / dot(way, way);
    if (FOCUS_RADIUS == 0.0 || along > 0.98)
        return;
    float left = smoothstep(0.5, 1.0, distance(at, EYE + way * along) / (FOCUS_RADIUS * along));
    // What reaches past the focus closes softly, too.
    left = max(left, smoothstep(0.92, 0.98, along));
    // A crown right before the eye would fill the picture.
    left = min(left, smoothstep(0.42, 0.62, distance(at, EYE) / length(way)));
    const float dots[16] = float[](0.03, 0.53, 0.16, 0.66, 0.78, 0.28, 0.91, 0.41, 0.22, 0.72, 0.09, 0.59, 0.97, 0.47, 0.84, 0.34);
    ivec2 dot4 = ivec2(gl_FragCoord.xy) % 4;
    if (left < dots[dot4.y * 4 + dot4.x])
        discard;
}
#endif

void main()
{
#ifdef OPENS
    open(world);
#endif
    vec4 surface = texture(_MainTex, uv) * _Color;
    vec3 color = surface.rgb * tint.rgb;
#ifdef OUTLINE
    Result = vec4(addFog(mix(color * 0.35, _OutlineColor.rgb, _OutlineColor.a), world), surface.a);
#else
    vec3 up = normalize(normal);
    vec3 toEye = normalize(EYE - world);
#ifdef LIGHTMAPPED
    vec3 light = texture(LightMap, lightUv).rgb * 2.0;
#else
    float facing = dot(up, -SUN_DIRECTION);
    float lit = smoothstep(-0.05, 0.12, facing);
    lit = lit * 0.8 + smoothstep(0.45, 0.6, facing) * 0.2;
    if (lit > 0.0)
        lit *= shadow(world + up * 0.05);
    vec3 light = mix(GROUND_COLOR, SKY_COLOR, up.y * 0.5 + 0.5) + SUN_COLOR * lit;
#endif
    float edge = pow(1.0 - max(dot(up, toEye), 0.0), 3.0) * (up.y * 0.4 + 0.6);
    vec3 shaded = color * light + _Rim.rgb * _Rim.a * edge * (color * 0.5 + 0.5);
    Result = vec4(addFog(mix(color * 1.25, shaded, tint.a), world), surface.a);
#endif
}
#endif
